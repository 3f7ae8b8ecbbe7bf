import { BackHandler, Platform } from 'react-native';
import { captureScreen } from 'react-native-view-shot';
import { buildInfo } from './buildInfo';
import type { Device } from './device.types';

export type { NativeAppConfig } from './device.types';

const constants = Platform.constants as Partial<Record<'Brand' | 'Model' | 'Release' | 'osVersion', string>>;

export const device: Device = {
  getAllConfig: async () => ({
    ...buildInfo,
    osVersion: constants.Release ?? constants.osVersion ?? String(Platform.Version),
    osName: Platform.OS,
    brand: constants.Brand ?? 'Apple',
    model: constants.Model ?? '',
  }),
  moveToBackground: () => BackHandler.exitApp(),
  captureScreen: () => captureScreen({ format: 'jpg', quality: 0.8 }),
};
