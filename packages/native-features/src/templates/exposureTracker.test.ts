import { createExposureTracker } from './exposureTracker';

test('reports a card each time it has been visible long enough', () => {
  jest.useFakeTimers();
  const seen: number[] = [];
  const trackVisible = createExposureTracker((id) => seen.push(id));
  trackVisible([1, 2]);
  jest.advanceTimersByTime(200);
  trackVisible([2, 3]);
  jest.advanceTimersByTime(200);
  expect(seen).toEqual([2]);
  jest.advanceTimersByTime(200);
  trackVisible([]);
  trackVisible([2]);
  jest.advanceTimersByTime(300);
  expect(seen).toEqual([2, 3, 2]);
});
