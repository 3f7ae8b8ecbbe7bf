import { _usThrottle } from './throttle';

it('runs the first call, then one per interval', () => {
  jest.useFakeTimers({ now: 5000 });
  const action = jest.fn();
  const press = _usThrottle(action, 800);
  press('first');
  jest.setSystemTime(5500);
  press('too soon');
  jest.setSystemTime(5800);
  press('next');
  expect(action.mock.calls).toEqual([['first'], ['next']]);
});
