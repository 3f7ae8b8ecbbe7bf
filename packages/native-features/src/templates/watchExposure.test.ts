import { watchExposure } from './watchExposure';

test('a card counts as seen after a moment in view, and again when it comes back', () => {
  jest.useFakeTimers();
  const seen: number[] = [];
  const look = watchExposure((id) => seen.push(id));
  look([1, 2]);
  jest.advanceTimersByTime(200);
  look([2, 3]);
  jest.advanceTimersByTime(200);
  expect(seen).toEqual([2]);
  jest.advanceTimersByTime(200);
  look([]);
  look([2]);
  jest.advanceTimersByTime(300);
  expect(seen).toEqual([2, 3, 2]);
});
