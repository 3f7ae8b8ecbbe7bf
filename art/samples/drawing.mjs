// Shared by all sample images and videos. Light comes from the upper left.

/** Swings between -1 and 1. `period` is in seconds, `shift` in periods. */
export const wave = (seconds, period, shift = 0) => Math.sin((seconds / period + shift) * 2 * Math.PI);
export const interpolate = (from, to, progress) => from + (to - from) * progress;

/** Rises from 0 to 1 between the seconds `start` and `end`, slowly at both ends. */
export function ease(seconds, start, end) {
  const progress = Math.min(1, Math.max(0, (seconds - start) / (end - start)));
  return progress * progress * (3 - 2 * progress);
}

export const mixColours = (from, to, progress) => {
  const toRgb = (colour) => [1, 3, 5].map((start) => Number.parseInt(colour.slice(start, start + 2), 16));
  const target = toRgb(to);
  return `rgb(${toRgb(from).map((value, index) => Math.round(interpolate(value, target[index], progress)))})`;
};

export const gradient = (id, colours, direction = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${direction}>${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

export const glow = (id, colour) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity=".9"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/** The path of a row of hills, down to the lower edge. `seed` changes their shape, `shift` moves them to the left. */
export function ridge({ width, height, top, rise, length, seed = 0, shift = 0 }) {
  const points = [];
  for (let x = 0; x <= width; x += 10) {
    const angle = (x + shift) / length + seed * 7.3;
    const y = top - rise * (0.6 * Math.sin(angle) + 0.3 * Math.sin(angle * 2.3 + seed) + 0.1 * Math.sin(angle * 5.1));
    points.push(`${x} ${y.toFixed(1)}`);
  }
  return `M0 ${height}L${points.join('L')}L${width} ${height}Z`;
}

/** Draws the subtitle that is visible at `seconds`. */
export function subtitle({ width, height }, seconds, lines) {
  const line = lines.find(({ from, to }) => seconds >= from && seconds < to);
  if (!line) return '';
  const size = Math.round(Math.min(width, height) * 0.062);
  return `<text x="${width / 2}" y="${height * 0.88}" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="${size}" fill="#fff" stroke="#1A1230" stroke-width="${size / 5}" stroke-linejoin="round" paint-order="stroke">${line.text}</text>`;
}
