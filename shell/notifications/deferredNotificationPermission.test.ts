import { createDeferredNotificationPermissionController } from './deferredNotificationPermission';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** A phone; `start` is the app started on it anew. */
function createPhone({ platform = 'android', status = 'denied' } = {}) {
  const kept = new Map<string, object>();
  const requestPermission = jest.fn(async () => 'granted');
  const checkPermission = jest.fn(async () => status);
  const start = () => {
    const controller = createDeferredNotificationPermissionController({
      platform,
      storage: { getString: (key) => kept.get(key) ?? null, setString: (key, value) => kept.set(key, value) },
      checkPermission,
      requestPermission,
    });
    controller.recordColdStart();
    return controller;
  };
  return { kept, requestPermission, checkPermission, start };
}

type Controller = ReturnType<ReturnType<typeof createPhone>['start']>;
const cloudOff = (app: Controller) => app.onCloudConfigLoaded(false);
const submitTask = (app: Controller) => app.onTaskSubmitSuccess();

it.each([
  ['at the first start', 1, [cloudOff], 0],
  ['after the first task', 1, [submitTask, cloudOff, submitTask], 1],
  ['at the second start', 2, [cloudOff], 1],
  ['while the service holds it back', 2, [(app: Controller) => app.onCloudConfigLoaded(true), submitTask], 0],
  ['when the service says nothing', 2, [(app: Controller) => app.onCloudConfigLoaded(undefined)], 0],
])('%s (start %i) it asks for the permission', async (_case, starts, events, expected) => {
  const { start, requestPermission } = createPhone();
  for (let earlier = 1; earlier < starts; earlier += 1) start();
  const app = start();
  for (const happen of events) happen(app);
  await jest.advanceTimersByTimeAsync(2999);
  expect(requestPermission).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(requestPermission).toHaveBeenCalledTimes(expected);
});

it('asks once on a device, and not at all when the answer is known', async () => {
  const { start, checkPermission, requestPermission } = createPhone({ status: 'granted' });
  for (let time = 0; time < 4; time += 1) {
    cloudOff(start());
    await jest.runAllTimersAsync();
  }
  expect(checkPermission).toHaveBeenCalledTimes(1);
  expect(requestPermission).not.toHaveBeenCalled();
});

it('tries again after a failure', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { start, checkPermission, requestPermission } = createPhone();
  checkPermission.mockRejectedValueOnce(new Error('busy'));
  const app = start();
  cloudOff(app);
  submitTask(app);
  await jest.runAllTimersAsync();
  expect(requestPermission).not.toHaveBeenCalled();
  submitTask(app);
  await jest.runAllTimersAsync();
  expect(requestPermission).toHaveBeenCalledTimes(1);
});

it('leaves other phones alone', async () => {
  const { start, kept, checkPermission } = createPhone({ platform: 'ios' });
  cloudOff(start());
  submitTask(start());
  await jest.runAllTimersAsync();
  expect(checkPermission).not.toHaveBeenCalled();
  expect(kept.size).toBe(0);
});
