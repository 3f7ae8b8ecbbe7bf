import type { Call } from '../api.ts';
import { picture } from '../endpoints/feedParts.ts';
import type { SampleTemplate } from '../endpoints/templateSamples.ts';
import type { FilledForm } from '../forms.ts';
import { sample } from '../samples.ts';
import type { Task } from '../world.ts';
import { showTaskFilm } from './drawnFilms.ts';
import { findPicture } from './fittingFilm.ts';
import { type Result, showPictures, showVideos } from './showWorks.ts';

type Make = (call: Call, task: Task, template: SampleTemplate) => Result;

/** The files that a template's form was given. */
function filesIn({ request }: Task, field: string) {
  const { file_input_parameters = [] } = (request.parameters ?? {}) as FilledForm;
  return file_input_parameters.find((known) => known.field === field)?.value ?? [];
}

const ALBUM = ['cake.jpg', 'lake.jpg', 'portrait.jpg'];

/** The creator's own photo. */
export function makePortrait(call: Call, task: Task) {
  const own = filesIn(task, 'image_urls');
  return showPictures(own.length ? own : ALBUM.map((photo) => sample(call, photo)));
}

/** What each kind of template makes. */
export const TEMPLATE_RESULTS: Record<SampleTemplate['kind'], Make> = {
  portrait: makePortrait,
  drawing: (call, { request }) => showPictures([sample(call, findPicture(call, request))]),
  poster: (call, _task, template) => showPictures([picture(call, `work/${template.picture}`)]),
  // Whoever is on the photo would dance like that.
  dance: (call, task) => showVideos(call, filesIn(task, 'video_urls')),
  album: showTaskFilm,
  story: showTaskFilm,
};
