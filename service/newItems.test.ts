import { delayListing, isListed } from './newItems';
import { pauseTasks } from './tasks/taskProgress';

it('lists a new item only after a few seconds', () => {
  jest.useFakeTimers();
  const item = {};
  expect(isListed(item)).toBe(true);
  delayListing(item);
  jest.advanceTimersByTime(2000);
  expect(isListed(item)).toBe(false);
  jest.advanceTimersByTime(3000);
  expect(isListed(item)).toBe(true);

  pauseTasks();
  delayListing(item);
  expect([isListed(item), isListed(item)]).toEqual([false, true]);
});
