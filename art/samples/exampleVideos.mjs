/** Example videos of templates and dramas, which animate their covers. */
import { COMICS } from '../../service/endpoints/feedSamples.ts';
import { comics } from '../home/comics.mjs';
import { at } from '../home/shapes.mjs';
import { drawTemplateCover, templateCovers } from '../home/templateCovers.mjs';
import { subtitle, wave } from './drawing.mjs';

const SIZE = { width: 360, height: 640 };
/**
 * `createVideo` uses this crf instead of its default of 29, which makes smaller files of lower
 * quality.
 */
const shared = { ...SIZE, frameRate: 10, crf: 35 };

const SHOT_SECONDS = 1.5;
const BEAT_SECONDS = 0.5;

/** Hops on every beat, and turns around on every second one. */
function dance(motif, seconds) {
  // A period of two beats has a zero on every beat, and the absolute value makes both halves of
  // the wave point upwards.
  const hop = Math.abs(wave(seconds, BEAT_SECONDS * 2)) * 9;
  // Two beats last one second, so the motif is mirrored in every other second.
  const isTurned = Math.floor(seconds / BEAT_SECONDS / 2) % 2 === 1;
  return at(0, -hop, 1, isTurned ? `<g transform="translate(100 0) scale(-1 1)">${motif}</g>` : motif);
}
/**
 * The last argument swings between -4 and 4 once every two seconds.
 */
const sway = (motif, seconds) => at(50, 92, 1, at(-50, -92, 1, motif), wave(seconds, 2) * 4);
const enlarge = (motif) => at(50, 50, 1.25, at(-50, -50, 1, motif));

/** Shows the template's covers in all three colours, one after another. */
const createTemplateVideo = (name) => ({
  ...shared,
  seconds: 3 * SHOT_SECONDS,
  file: `templates/${name}.mp4`,
  notes: /dance|motion/.test(name) ? [0, 12, 7, 12, 3, 12, 7, 10] : [0, 4, 7, 12, 9, 7],
  draw(seconds) {
    const animate = /dance|motion/.test(name) ? dance : sway;
    // The 45 frames end at 4.4 seconds, so each colour gets 15 of them.
    const colour = Math.min(3, 1 + Math.floor(seconds / SHOT_SECONDS));
    return drawTemplateCover(name, colour, [SIZE.width, SIZE.height], (motif) => enlarge(animate(motif, seconds)));
  },
});

const POSTER = { width: 220, height: 304 };

/** The camera slowly moves closer to the cover, while subtitles tell the plot. */
const createDramaVideo = ({ picture, plot }) => ({
  ...shared,
  seconds: 6,
  file: `dramas/${picture}.mp4`,
  notes: [9, 7, 4, 2, 4, 0],
  // Must stay a method that is called on its video, as `createVideo` does, because `this.seconds`
  // sets the length of the subtitles.
  draw(seconds) {
    const scale = (SIZE.height / POSTER.height) * (1 + seconds * 0.015);
    // Recomputed from the growing scale for every frame, so the zoom stays centred instead of
    // drifting to the lower right.
    const [x, y] = [(SIZE.width - POSTER.width * scale) / 2, (SIZE.height - POSTER.height * scale) / 2];
    const sentences = plot.split(/[，。]/).filter(Boolean);
    const length = this.seconds / sentences.length;
    // Each subtitle ends 0.2 seconds before the next. Three sentences get 2 seconds each and show
    // at 0 to 1.8, 2 to 3.8 and 4 to 5.8.
    const lines = sentences.map((text, index) => ({ from: index * length, to: (index + 1) * length - 0.2, text }));
    return at(x, y, scale, comics[picture]) + subtitle(SIZE, seconds, lines);
  },
});

const isFirstColour = (name) => !/-\d$/.test(name);

/**
 * Templates come from the keys of `templateCovers` without the colour variants, so a new cover
 * there gets a video without a change here.
 */
export const exampleVideos = [
  ...Object.keys(templateCovers).filter(isFirstColour).map(createTemplateVideo),
  ...COMICS.map(createDramaVideo),
];
