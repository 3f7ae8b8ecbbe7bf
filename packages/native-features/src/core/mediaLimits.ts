import { GuideVideoStorage } from './keyValueStores';
import { parseRecord } from './records';

const KILOBYTE = 1024;

/** The service sends limits as numbers or texts. One that says nothing sensible is no limit. */
function readLimit(name: 'video_max_size' | 'max_video_duration') {
  const limit = Number(parseRecord(GuideVideoStorage.getString('guideVideo'))[name]);
  return limit > 0 ? limit : undefined;
}

export function getMaxVideoBytes() {
  const kilobytes = readLimit('video_max_size');
  return kilobytes && kilobytes * KILOBYTE;
}

export const getMaxVideoMinutes = () => readLimit('max_video_duration');
