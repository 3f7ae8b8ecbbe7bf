export const NOTIFICATION_PERMISSION_ATTEMPTED_KEY = 'notificationPermissionAttempted';
export const NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY = 'notificationPermissionColdStartCount';

const DELAY_MS = 3000;
/** Starts after which somebody counts as a user who knows the app. */
const ENOUGH_STARTS = 2;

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
 * Asks for the notification permission once on a device, and not before the user knows what the app is good for:
 * at the second start or after the first task. The service can hold the question back.
 */
export function createDeferredNotificationPermissionController({
  platform,
  storage,
  checkPermission,
  requestPermission,
}: DeferredNotificationPermissionOptions) {
  let isCloudOff = false;
  let knowsApp = false;
  let isAsking = false;

  async function ask() {
    try {
      if ((await checkPermission()) === 'denied') await requestPermission();
      storage.setString(NOTIFICATION_PERMISSION_ATTEMPTED_KEY, { value: true });
    } catch (error) {
      console.warn('The notification permission is asked for another time', error);
    } finally {
      isAsking = false;
    }
  }

  function askWhenDue() {
    if (isAsking || !isCloudOff || !knowsApp) return;
    if (storage.getString(NOTIFICATION_PERMISSION_ATTEMPTED_KEY)?.value === true) return;
    isAsking = true;
    setTimeout(ask, DELAY_MS);
  }

  /** Other phones ask in their own way. A question that can't be decided must not disturb who reports to us. */
  const onAndroid =
    <Given extends unknown[]>(act: (...given: Given) => void) =>
    (...given: Given) => {
      if (platform !== 'android') return;
      try {
        act(...given);
      } catch (error) {
        console.warn('Whether to ask for the notification permission is unknown', error);
      }
    };

  return {
    /** Call it once a process. */
    recordColdStart: onAndroid(() => {
      const known = storage.getString(NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY)?.count;
      const count = Math.min((typeof known === 'number' ? known : 0) + 1, ENOUGH_STARTS);
      storage.setString(NOTIFICATION_PERMISSION_COLD_START_COUNT_KEY, { count });
      if (count < ENOUGH_STARTS) return;
      knowsApp = true;
      askWhenDue();
    }),
    /** Takes the service's switch as it came: only a clear "off" lets the app ask. */
    onCloudConfigLoaded: onAndroid((cloud: boolean | undefined) => {
      isCloudOff = cloud === false;
      askWhenDue();
    }),
    onTaskSubmitSuccess: onAndroid(() => {
      knowsApp = true;
      askWhenDue();
    }),
  };
}
