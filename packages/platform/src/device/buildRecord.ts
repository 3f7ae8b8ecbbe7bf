import Constants from 'expo-constants';
import { settings } from '../settings/settings';

const manifest = Constants.expoConfig;

/** What the build knows of itself, the same on every platform. */
export const buildRecord = {
  appVersionName: manifest?.version ?? '',
  appVersionCode: manifest?.android?.versionCode ?? 1,
  appChannel: settings.native.channel,
  applicationId: manifest?.android?.package ?? '',
  dorqProjectName: settings.native.dorqProjectName,
  dorqAppKey: settings.native.dorqAppKey,
  umengKey: settings.native.umengKey,
  upgradeKey: settings.native.upgradeKey,
};
