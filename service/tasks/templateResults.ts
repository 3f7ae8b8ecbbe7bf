import type { Call } from '../api.ts';
import type { Task } from '../database.ts';
import { getHomeImageUrl } from '../endpoints/feedMedia.ts';
import type { SampleTemplate } from '../endpoints/templateSamples.ts';
import type { FilledForm } from '../forms.ts';
import { getSampleUrl } from '../samples.ts';
import { findImage } from './matchingVideos.ts';
import { createImageResult, createVideoResult, type Result } from './mediaResults.ts';
import { getVideoResult } from './renderedVideos.ts';

type ResultFactory = (call: Call, task: Task, template: SampleTemplate) => Result;

function getFiles({ request }: Task, field: string) {
  const { file_input_parameters = [] } = (request.parameters ?? {}) as FilledForm;
  return file_input_parameters.find((item) => item.field === field)?.value ?? [];
}

const SAMPLE_PHOTOS = ['cake.jpg', 'lake.jpg', 'portrait.jpg'];

/** Returns the user's own photo unchanged. */
export function createPortraitResult(call: Call, task: Task) {
  const ownPhotos = getFiles(task, 'image_urls');
  return createImageResult(ownPhotos.length ? ownPhotos : SAMPLE_PHOTOS.map((photo) => getSampleUrl(call, photo)));
}

export const TEMPLATE_RESULTS: Record<SampleTemplate['kind'], ResultFactory> = {
  portrait: createPortraitResult,
  drawing: (call, { request }) => createImageResult([getSampleUrl(call, findImage(call, request))]),
  poster: (call, _task, template) => createImageResult([getHomeImageUrl(call, `work/${template.picture}`)]),
  // Returns the reference video, as the local service can't animate photos.
  dance: (call, task) => createVideoResult(call, getFiles(task, 'video_urls')),
  album: getVideoResult,
  story: getVideoResult,
};
