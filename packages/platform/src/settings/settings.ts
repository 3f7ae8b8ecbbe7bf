import { Platform } from 'react-native';
import { localValues, type Settings } from './localValues';

/**
 * The build's addresses, ids and keys. A real build gets them as JSON in EXPO_PUBLIC_SETTINGS, from the
 * environment or from the file .env.local, which git ignores; what it leaves out keeps its made-up local value.
 */
function readSettings(given: string | undefined): Settings {
  const settings: Settings = { ...localValues, ...(given ? JSON.parse(given) : {}) };
  return { ...settings, serviceOrigin: settings.serviceOrigin || ownOrigin() };
}

function ownOrigin() {
  const developmentService = process.env.EXPO_PUBLIC_LOCAL_SERVICE;
  if (developmentService) return developmentService;
  return Platform.OS === 'web' ? window.location.origin : 'http://127.0.0.1:8787';
}

export const settings = readSettings(process.env.EXPO_PUBLIC_SETTINGS);
