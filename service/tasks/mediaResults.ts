import type { Call } from '../api.ts';
import { findSampleFile, getSampleUrl } from '../samples.ts';

const VIDEOS = 1;
const IMAGES = 2;

type CallContext = Pick<Call, 'database' | 'request'>;

/** Fields of a task that appear when it is finished. */
export type Result = Record<string, unknown>;

/** Only samples have a thumbnail. */
function findThumbnail(call: CallContext, url: string) {
  const sampleFile = findSampleFile(call, url);
  return sampleFile ? getSampleUrl(call, `${sampleFile}.jpg`) : '';
}

export const createVideoResult = (call: CallContext, urls: string[]) => ({
  cover_list: urls.map((url) => findThumbnail(call, url)),
  video_list: urls,
  work_collection_type: VIDEOS,
});
/** `file`: a video in public/samples. */
export const createSampleVideoResult = (call: CallContext, file: string) =>
  createVideoResult(call, [getSampleUrl(call, file)]);

export const createImageResult = (urls: string[]): Result => ({
  cover_list: urls.slice(0, 1),
  image_list: urls,
  work_collection_type: IMAGES,
});
