import { Platform } from 'react-native';
import { localValues, type Settings } from './localValues';

/**
 * The build's hosts, ids and keys. Production builds set them as JSON in EXPO_PUBLIC_SETTINGS, in the environment or in
 * `.env.local`, which git ignores. Missing ones keep their local value.
 */
function readSettings(json: string | undefined): Settings {
  const settings: Settings = { ...localValues, ...(json ? JSON.parse(json) : {}) };
  return { ...settings, serviceOrigin: settings.serviceOrigin || getLocalOrigin() };
}

function getLocalOrigin() {
  const developmentService = process.env.EXPO_PUBLIC_LOCAL_SERVICE;
  if (developmentService) return developmentService;
  return Platform.OS === 'web' ? window.location.origin : 'http://127.0.0.1:8787';
}

export const settings = readSettings(process.env.EXPO_PUBLIC_SETTINGS);
