import { type StaticResource, staticResource } from '../core/api/creationConfigApi';
import { storage } from '../core/storage/keyValueStores';
import { type PlainRecord, parseRecord, toJsonText } from '../core/utils/records';
import { read } from '../core/utils/schema';
import { StaticResourceResponseDefaultData } from './builtInStaticResource';

export const videoRemixStorage = storage('VideoRemix', 'appData');

/** The saved values of the video tools. Texts are saved unchanged, other values as JSON. */
export const VideoRemixStorageEvent = {
  /** The last config from the service, or the built-in one. */
  getStaticResource: (): StaticResource => ({
    ...StaticResourceResponseDefaultData,
    ...read(staticResource, VideoRemixStorageEvent.getObj('staticResource')),
  }),
  get: (key: string) => videoRemixStorage.getString(key),
  set: (key: string, value: unknown) => videoRemixStorage.set(key, toJsonText(value)),
  getObj: (key: string) => parseRecord(videoRemixStorage.getString(key)),
  /** Saves each value under its own key. Also replaces the values in the given record with the saved texts. */
  setObj(values: PlainRecord) {
    for (const key of Object.keys(values)) {
      const text = toJsonText(values[key]);
      values[key] = text;
      videoRemixStorage.set(key, text);
    }
  },
  delete: (key: string) => videoRemixStorage.delete(key),
  clear: () => videoRemixStorage.clearAll(),
  listener: (callback?: (key: string, text: string | undefined) => void) =>
    videoRemixStorage.addOnValueChangedListener((key) => callback?.(key, videoRemixStorage.getString(key))),
  removeListener: (subscription?: { remove: () => void }) => subscription?.remove(),
};
