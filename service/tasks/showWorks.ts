import type { Call } from '../api.ts';
import { findSample, sample } from '../samples.ts';

const VIDEOS = 1;
const IMAGES = 2;

type Viewer = Pick<Call, 'memory' | 'request'>;

/** What a finished task adds to itself. */
export type Result = Record<string, unknown>;

/** A sample's still has its name. Of other videos the service has none. */
function findStill(call: Viewer, address: string) {
  const film = findSample(call, address);
  return film ? sample(call, `${film}.jpg`) : '';
}

export const showVideos = (call: Viewer, addresses: string[]) => ({
  cover_list: addresses.map((address) => findStill(call, address)),
  video_list: addresses,
  work_collection_type: VIDEOS,
});
/** One of public/samples. */
export const showFilm = (call: Viewer, film: string) => showVideos(call, [sample(call, film)]);

export const showPictures = (addresses: string[]): Result => ({
  cover_list: addresses.slice(0, 1),
  image_list: addresses,
  work_collection_type: IMAGES,
});
