import { addTaskSubmitSuccessListener } from 'native-features/src/core/appEvents';
import { AppConfigStorageEvent } from 'native-features/src/core/storage/keyValueStores';
import { notificationPermission } from 'platform/src/notifications/notificationPermission';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { createDeferredNotificationPermissionController } from './deferredNotificationPermission';

const controller = createDeferredNotificationPermissionController({
  // The browser simulates an Android phone.
  platform: Platform.OS === 'web' ? 'android' : Platform.OS,
  storage: AppConfigStorageEvent,
  checkPermission: notificationPermission.check,
  requestPermission: notificationPermission.request,
});

export const { onCloudConfigLoaded } = controller;

export function useDeferredNotificationPermission() {
  useEffect(() => {
    controller.recordColdStart();
    return addTaskSubmitSuccessListener(controller.onTaskSubmitSuccess);
  }, []);
}
