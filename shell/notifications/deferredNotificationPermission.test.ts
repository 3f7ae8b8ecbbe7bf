import { createDeferredNotificationPermissionController } from './deferredNotificationPermission';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Each `start` starts the app again on the same phone. */
function createPhone({ platform = 'android', status = 'denied' } = {}) {
  const stored = new Map<string, object>();
  const requestPermission = jest.fn(async () => 'granted');
  const checkPermission = jest.fn(async () => status);
  const start = () => {
    const controller = createDeferredNotificationPermissionController({
      platform,
      storage: { getString: (key) => stored.get(key) ?? null, setString: (key, value) => stored.set(key, value) },
      checkPermission,
      requestPermission,
    });
    controller.recordColdStart();
    return controller;
  };
  return { stored, requestPermission, checkPermission, start };
}

type Controller = ReturnType<ReturnType<typeof createPhone>['start']>;
const allowRequest = (app: Controller) => app.onCloudConfigLoaded(false);
const submitTask = (app: Controller) => app.onTaskSubmitSuccess();

it.each([
  ['requests nothing at the first start', 1, [allowRequest], 0],
  ['requests the permission after the first task', 1, [submitTask, allowRequest, submitTask], 1],
  ['requests the permission at the second start', 2, [allowRequest], 1],
  [
    'requests nothing while the service prevents it',
    2,
    [(app: Controller) => app.onCloudConfigLoaded(true), submitTask],
    0,
  ],
  [
    'requests nothing without a switch from the service',
    2,
    [(app: Controller) => app.onCloudConfigLoaded(undefined)],
    0,
  ],
])('%s', async (_case, starts, events, expected) => {
  const { start, requestPermission } = createPhone();
  for (let count = 1; count < starts; count += 1) start();
  const app = start();
  for (const sendEvent of events) sendEvent(app);
  await jest.advanceTimersByTimeAsync(2999);
  expect(requestPermission).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(requestPermission).toHaveBeenCalledTimes(expected);
});

it('checks a granted permission once per device', async () => {
  const { start, checkPermission, requestPermission } = createPhone({ status: 'granted' });
  for (let time = 0; time < 4; time += 1) {
    allowRequest(start());
    await jest.runAllTimersAsync();
  }
  expect(checkPermission).toHaveBeenCalledTimes(1);
  expect(requestPermission).not.toHaveBeenCalled();
});

it('retries after the next task when the check has failed', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { start, checkPermission, requestPermission } = createPhone();
  checkPermission.mockRejectedValueOnce(new Error('busy'));
  const app = start();
  allowRequest(app);
  submitTask(app);
  await jest.runAllTimersAsync();
  expect(requestPermission).not.toHaveBeenCalled();
  submitTask(app);
  await jest.runAllTimersAsync();
  expect(requestPermission).toHaveBeenCalledTimes(1);
});

it('does nothing on an iPhone', async () => {
  const { start, stored, checkPermission } = createPhone({ platform: 'ios' });
  allowRequest(start());
  submitTask(start());
  await jest.runAllTimersAsync();
  expect(checkPermission).not.toHaveBeenCalled();
  expect(stored.size).toBe(0);
});
