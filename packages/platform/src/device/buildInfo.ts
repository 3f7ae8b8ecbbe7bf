import { applicationId, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { settings } from '../settings/settings';

export const buildInfo = {
  // Only browsers need the app config: they have no installed app, and a downloaded update may lack the config.
  appVersionName: nativeApplicationVersion ?? Constants.expoConfig?.version ?? '',
  appVersionCode: Number(nativeBuildVersion ?? 1),
  appChannel: settings.native.channel,
  applicationId: applicationId ?? 'com.quillmere.nemb',
  dorqProjectName: settings.native.dorqProjectName,
  dorqAppKey: settings.native.dorqAppKey,
  umengKey: settings.native.umengKey,
  upgradeKey: settings.native.upgradeKey,
};
