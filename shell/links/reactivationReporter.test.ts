import { createReactivationReporter } from './reactivationReporter';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('sends the same report at most once a second, starting when the app is ready', () => {
  const sent: unknown[] = [];
  const { report, markReady } = createReactivationReporter(({ column1 }) => sent.push(column1));
  const send = (source: string) => report({ column1: source }, source);

  send('first');
  send('second');
  send('first');
  expect(sent).toEqual([]);
  markReady();
  expect(sent).toEqual(['first', 'second']);

  jest.advanceTimersByTime(999);
  send('first');
  expect(sent).toHaveLength(2);
  jest.advanceTimersByTime(1);
  send('first');
  expect(sent).toEqual(['first', 'second', 'first']);
});
