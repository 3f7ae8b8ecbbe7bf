import { type StaticResource, staticResource } from '../core/api/creationConfigApi';
import { storage } from '../core/storage/keyValueStores';
import { type PlainRecord, parseRecord, toJsonText } from '../core/utils/records';
import { read } from '../core/utils/schema';
import { StaticResourceResponseDefaultData } from './builtInStaticResource';

export const videoRemixStorage = storage('VideoRemix', 'appThings');

/** What the video tools keep on the device. Texts are kept as they are, other values as JSON. */
export const VideoRemixStorageEvent = {
  /** The creation config that the service sent last, or the built-in one. */
  getStaticResource: (): StaticResource => ({
    ...StaticResourceResponseDefaultData,
    ...read(staticResource, VideoRemixStorageEvent.getObj('staticResource')),
  }),
  get: (key: string) => videoRemixStorage.getString(key),
  set: (key: string, value: unknown) => videoRemixStorage.set(key, toJsonText(value)),
  getObj: (key: string) => parseRecord(videoRemixStorage.getString(key)),
  /** Keeps each value under its own key. The given record holds the kept texts afterwards. */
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
