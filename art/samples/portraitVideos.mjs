/** Videos of people from photos: two presenters who speak, and a woman who only looks into the camera. */
import { at, dot, HAIR, line } from '../home/shapes.mjs';
import { wave } from './drawing.mjs';
import { photos } from './photos.mjs';
import { drawStyle, STYLES } from './toolSamples.mjs';

const SIZE = { width: 360, height: 640 };

const xiaoman = {
  ...photos.find(({ file }) => file === 'portrait.jpg'),
  skin: '#FAD4BE',
  eyes: [452, 630, 664, 34],
  mouth: [540, 830, 64],
};
const aqing = {
  width: 480,
  height: 540,
  // Extends the sky above the square image.
  svg: `<rect width="480" height="61" fill="${STYLES.city.sky[0]}"/>${at(0, 60, 1, drawStyle(STYLES.city))}`,
  skin: STYLES.city.skin,
  eyes: [204, 276, 310, 16],
  mouth: [241, 368, 24],
};

function drawClosedEyes({ eyes: [left, right, y, radius], skin }, seconds) {
  if (seconds % 2.5 >= 0.16) return '';
  return [left, right]
    .map(
      (x) =>
        dot(x, y, radius, skin) +
        line(`M${x - radius * 0.8} ${y}q${radius * 0.8} ${radius * 0.6} ${radius * 1.6} 0`, HAIR, radius * 0.3),
    )
    .join('');
}

/** Closed between sentences. */
function drawSpeakingMouth({ mouth: [x, y, width] }, seconds) {
  const isSilent = seconds % 2 > 1.7;
  const opening = isSilent ? 0 : Math.abs(wave(seconds, 0.56) + wave(seconds, 0.9) / 2) * width * 0.34;
  return `<ellipse cx="${x}" cy="${y}" rx="${width - opening / 2}" ry="${opening}" fill="#8E2B45"/>`;
}

const createVideo = (file, person, drawMouth = () => '') => ({
  ...SIZE,
  file,
  seconds: 6,
  frameRate: 12,
  notes: [0, 4, 7, 12, 9, 7],
  draw(seconds) {
    const scale = (SIZE.height / person.height) * 1.03;
    const nod = wave(seconds, 3) * 4 - 8;
    const face = person.svg + drawMouth(person, seconds) + drawClosedEyes(person, seconds);
    return at((SIZE.width - person.width * scale) / 2, nod, scale, face);
  },
});

export const portraitVideos = [
  createVideo('presenters/xiaoman.mp4', xiaoman, drawSpeakingMouth),
  createVideo('presenters/aqing.mp4', aqing, drawSpeakingMouth),
  createVideo('photos/portrait.mp4', xiaoman),
];
