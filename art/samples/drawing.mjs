/** The few things that all sample pictures are drawn with. Light comes from the upper left. */
export const wave = (seconds, period, shift = 0) => Math.sin((seconds / period + shift) * 2 * Math.PI);
export const between = (from, to, share) => from + (to - from) * share;

/** Goes from 0 to 1 between two moments, slowly at both ends. */
export function ease(seconds, start, end) {
  const share = Math.min(1, Math.max(0, (seconds - start) / (end - start)));
  return share * share * (3 - 2 * share);
}

export const mix = (from, to, share) => {
  const parts = (colour) => [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16));
  const target = parts(to);
  return `rgb(${parts(from).map((part, index) => Math.round(between(part, target[index], share)))})`;
};

export const gradient = (id, colours, direction = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${direction}>${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

export const glow = (id, colour) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity=".9"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/** A line of hills down to the lower edge. `seed` gives another line, `shift` moves along the same one. */
export function ridge({ width, height, top, rise, length, seed = 0, shift = 0 }) {
  const points = [];
  for (let x = 0; x <= width; x += 10) {
    const at = (x + shift) / length + seed * 7.3;
    const y = top - rise * (0.6 * Math.sin(at) + 0.3 * Math.sin(at * 2.3 + seed) + 0.1 * Math.sin(at * 5.1));
    points.push(`${x} ${y.toFixed(1)}`);
  }
  return `M0 ${height}L${points.join('L')}L${width} ${height}Z`;
}

/** Spoken lines at the foot of a film, as its makers burn them in. */
export function subtitle({ width, height }, seconds, lines) {
  const line = lines.find(({ from, to }) => seconds >= from && seconds < to);
  if (!line) return '';
  const size = Math.round(Math.min(width, height) * 0.062);
  return `<text x="${width / 2}" y="${height * 0.88}" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="${size}" fill="#fff" stroke="#1A1230" stroke-width="${size / 5}" stroke-linejoin="round" paint-order="stroke">${line.text}</text>`;
}
