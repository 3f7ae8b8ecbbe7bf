import Constants from 'expo-constants';
import { settings } from '../settings/settings';

const manifest = Constants.expoConfig;

export const buildInfo = {
  appVersionName: manifest?.version ?? '',
  appVersionCode: manifest?.android?.versionCode ?? 1,
  appChannel: settings.native.channel,
  // The config of the browser build contains no Android settings.
  applicationId: manifest?.android?.package ?? 'com.quillmere.nemb',
  dorqProjectName: settings.native.dorqProjectName,
  dorqAppKey: settings.native.dorqAppKey,
  umengKey: settings.native.umengKey,
  upgradeKey: settings.native.upgradeKey,
};
