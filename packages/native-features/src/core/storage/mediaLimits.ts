import { number, read } from '../utils/schema';
import { GuideVideoStorageEvent } from './keyValueStores';

const KILOBYTE = 1024;
export const MEGABYTE = KILOBYTE * KILOBYTE;

/** For tools that combine several videos. */
export const MIN_VIDEOS = 2;
export const MAX_VIDEOS = 10;

/** Undefined if the service has not set a valid limit. */
function readLimit(name: 'video_max_size' | 'max_video_duration') {
  const limit = read(number, GuideVideoStorageEvent.getString('guideVideo')?.[name]) ?? 0;
  return limit > 0 ? limit : undefined;
}

export function getMaxVideoBytes() {
  const kilobytes = readLimit('video_max_size');
  return kilobytes && kilobytes * KILOBYTE;
}

export const getMaxVideoMinutes = () => readLimit('max_video_duration');
