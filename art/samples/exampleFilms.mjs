/** What templates and dramas show as their examples: the motif of their cover, in motion. */
import { COMICS } from '../../service/endpoints/feedSamples.ts';
import { comics } from '../home/comics.mjs';
import { at } from '../home/shapes.mjs';
import { drawWork, works } from '../home/works.mjs';
import { subtitle, wave } from './drawing.mjs';

const SIZE = { width: 360, height: 640 };
const shared = { ...SIZE, rate: 10, crf: 35 };

const SHOT_SECONDS = 1.5;
const BEAT = 0.5;

/** Turns round with every other beat. */
function dance(drawing, seconds) {
  // The absolute value turns each half of the one-second wave into a hop, so the drawing is down
  // at 0, 0.5 and 1 second and highest, at 9, in between.
  const hop = Math.abs(wave(seconds, BEAT * 2)) * 9;
  // Changes once per second: not turned from 0 to 1, turned from 1 to 2.
  const isTurned = Math.floor(seconds / BEAT / 2) % 2 === 1;
  return at(0, -hop, 1, isTurned ? `<g transform="translate(100 0) scale(-1 1)">${drawing}</g>` : drawing);
}
const sway = (drawing, seconds) => at(50, 92, 1, at(-50, -92, 1, drawing), wave(seconds, 2) * 4);
const closer = (drawing) => at(50, 50, 1.25, at(-50, -50, 1, drawing));

/** One shot in each colour of the cover. */
const templateFilm = (name) => ({
  ...shared,
  seconds: 3 * SHOT_SECONDS,
  file: `templates/${name}.mp4`,
  notes: /dance|motion/.test(name) ? [0, 12, 7, 12, 3, 12, 7, 10] : [0, 4, 7, 12, 9, 7],
  draw(seconds) {
    const act = /dance|motion/.test(name) ? dance : sway;
    // Seconds 0, 1.5 and 3 start the colours 1, 2 and 3. The limit keeps 4.5 seconds and later at
    // 3.
    const colour = Math.min(3, 1 + Math.floor(seconds / SHOT_SECONDS));
    return drawWork(name, colour, [SIZE.width, SIZE.height], (drawing) => closer(act(drawing, seconds)));
  },
});

const POSTER = { width: 220, height: 304 };

/** The camera comes closer while the plot is told. */
const dramaFilm = ({ picture, plot }) => ({
  ...shared,
  seconds: 6,
  file: `dramas/${picture}.mp4`,
  notes: [9, 7, 4, 2, 4, 0],
  draw(seconds) {
    // Fitting the height gives 640 / 304, about 2.1, and the zoom adds 1.5% of that per second.
    const scale = (SIZE.height / POSTER.height) * (1 + seconds * 0.015);
    // The scaled poster is about 463 wide, more than the 360 available, so x is negative and both
    // sides are cut equally.
    const [x, y] = [(SIZE.width - POSTER.width * scale) / 2, (SIZE.height - POSTER.height * scale) / 2];
    // The filter drops the empty text after a final full stop, which would otherwise take up time.
    const lines = plot.split(/[，。]/).filter(Boolean);
    const length = this.seconds / lines.length;
    const told = lines.map((text, index) => ({ from: index * length, to: (index + 1) * length - 0.2, text }));
    return at(x, y, scale, comics[picture]) + subtitle(SIZE, seconds, told);
  },
});

/**
 * Excludes names that end in a hyphen and one digit, as `templateFilm` goes through the colours
 * itself.
 */
const isFirstColour = (name) => !/-\d$/.test(name);

export const exampleFilms = [...Object.keys(works).filter(isFirstColour).map(templateFilm), ...COMICS.map(dramaFilm)];
