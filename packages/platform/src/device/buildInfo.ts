import Constants from 'expo-constants';
import { settings } from '../settings/settings';

const manifest = Constants.expoConfig;

/** What the build knows of itself, the same on every platform. */
export const buildInfo = {
  appVersionName: manifest?.version ?? '',
  appVersionCode: manifest?.android?.versionCode ?? 1,
  appChannel: settings.native.channel,
  // The browser build is told nothing of the Android app that it plays.
  applicationId: manifest?.android?.package ?? 'com.quillmere.nemb',
  dorqProjectName: settings.native.dorqProjectName,
  dorqAppKey: settings.native.dorqAppKey,
  umengKey: settings.native.umengKey,
  upgradeKey: settings.native.upgradeKey,
};
