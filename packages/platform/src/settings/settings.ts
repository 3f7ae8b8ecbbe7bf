import { Platform } from 'react-native';
import { localValues, type Settings } from './localValues';

type Entries = Record<string, unknown>;
const isObject = (value: unknown): value is Entries =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const addMissingEntries = (entries: Entries, defaults: Entries): Entries => ({
  ...entries,
  ...Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => {
      const own = entries[name];
      return [name, isObject(own) && isObject(value) ? addMissingEntries(own, value) : (own ?? value)];
    }),
  ),
});

/**
 * The build's hosts, ids and keys. Production builds set them as JSON in EXPO_PUBLIC_SETTINGS, in the environment or in
 * `.env.local`, which git ignores. Missing ones keep their local value, also in nested objects.
 */
export function readSettings(json: string | undefined): Settings {
  const settings = addMissingEntries(json ? JSON.parse(json) : {}, localValues) as Settings;
  return { ...settings, serviceOrigin: settings.serviceOrigin || getLocalOrigin() };
}

function getLocalOrigin() {
  const developmentService = process.env.EXPO_PUBLIC_LOCAL_SERVICE;
  if (developmentService) return developmentService;
  return Platform.OS === 'web' ? window.location.origin : 'http://127.0.0.1:8787';
}

export const settings = readSettings(process.env.EXPO_PUBLIC_SETTINGS);
