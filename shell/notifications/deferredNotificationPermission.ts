export const NOTIFICATION_PERMISSION_ATTEMPTED_KEY = 'notificationPermissionAttempted';
export const NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY = 'notificationPermissionColdStartCount';

const DELAY_MS = 3000;
/** Starts until the user counts as familiar with the app. */
const REQUIRED_STARTS = 2;

export type DeferredNotificationPermissionOptions = {
  platform: string;
  storage: {
    getString: (key: string) => { value?: unknown; count?: unknown } | null;
    setString: (key: string, value: object) => void;
  };
  checkPermission: () => Promise<string>;
  requestPermission: () => Promise<string>;
};

/**
 * Requests the notification permission once per device, when the user is familiar with the app: at the second start or
 * after the first task. The service can prevent the request.
 */
export function createDeferredNotificationPermissionController({
  platform,
  storage,
  checkPermission,
  requestPermission,
}: DeferredNotificationPermissionOptions) {
  let isAllowedByService = false;
  let isFamiliarUser = false;
  let isRequesting = false;

  async function request() {
    try {
      if ((await checkPermission()) === 'denied') await requestPermission();
      storage.setString(NOTIFICATION_PERMISSION_ATTEMPTED_KEY, { value: true });
    } catch (error) {
      console.warn('The notification permission could not be requested', error);
    } finally {
      isRequesting = false;
    }
  }

  function requestWhenDue() {
    if (isRequesting || !isAllowedByService || !isFamiliarUser) return;
    if (storage.getString(NOTIFICATION_PERMISSION_ATTEMPTED_KEY)?.value === true) return;
    isRequesting = true;
    setTimeout(request, DELAY_MS);
  }

  /** Logs errors, as they must not break the caller. */
  const onlyOnAndroid =
    <Args extends unknown[]>(handler: (...args: Args) => void) =>
    (...args: Args) => {
      if (platform !== 'android') return;
      try {
        handler(...args);
      } catch (error) {
        console.warn('The request for the notification permission could not be prepared', error);
      }
    };

  return {
    /** Call it once per process. */
    recordColdStart: onlyOnAndroid(() => {
      const savedCount = storage.getString(NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY)?.count;
      const count = Math.min((typeof savedCount === 'number' ? savedCount : 0) + 1, REQUIRED_STARTS);
      storage.setString(NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY, { count });
      if (count < REQUIRED_STARTS) return;
      isFamiliarUser = true;
      requestWhenDue();
    }),
    /** `cloud`: the service's switch. Only `false` allows the request. */
    onCloudConfigLoaded: onlyOnAndroid((cloud: boolean | undefined) => {
      isAllowedByService = cloud === false;
      requestWhenDue();
    }),
    onTaskSubmitSuccess: onlyOnAndroid(() => {
      isFamiliarUser = true;
      requestWhenDue();
    }),
  };
}
