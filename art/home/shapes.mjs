/**
 * Shapes and materials for all images of the home. A motif is 100 by 100 units large, and lit from the upper left. Its
 * materials take their colours from the tone of the image that contains it.
 */
export const WHITE = 'url(#white)';
/**
 * Runs from the pale to the light colour of the tone, so it changes with the image. Like the other
 * `url(#…)` values, it needs the definitions that `svg` writes.
 */
export const TINT = 'url(#tint)';
/**
 * The same three colours in every tone.
 */
export const BRAND = 'url(#brand)';
/**
 * Resolves to the `color` attribute on the root element, which `svg` sets to the dark colour of
 * the tone.
 */
export const INK = 'currentColor';
export const GOLD = '#FFD36A';
export const RED = '#F4577A';
/**
 * The default for `look.skin`. The hands in `figure` use it even if the look has another skin.
 */
export const SKIN = '#FAD4BE';
export const HAIR = '#33233F';

/** The light, the dark and the pale colour of each tone. */
export const TONES = {
  violet: ['#7558E8', '#21154F', '#C0B1FF'],
  plum: ['#A846C2', '#380F47', '#F3B6FF'],
  rose: ['#C9486F', '#430F2A', '#FFBACD'],
  clay: ['#CF5A45', '#471518', '#FFCBB8'],
  gold: ['#CF8A2C', '#4A230B', '#FFE2A2'],
  leaf: ['#389870', '#0E2F27', '#ABF0D0'],
  sea: ['#2890AA', '#0A2C3B', '#A4EDF8'],
  sky: ['#446FDB', '#132150', '#B4CFFF'],
};

/**
 * Coordinates are those of the shape that uses the gradient, including its transforms, so the
 * light scales and turns with a motif. Stops are spread evenly: three colours land at 0, 0.5 and
 * 1. A single colour would divide 0 by 0, so pass at least two.
 */
const linear = (id, [x2, y2], colours) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="${x2}" y2="${y2}">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

/**
 * Spaces its stops like `linear`, with the first colour in the centre.
 */
const glow = (id, [x, y, radius], colours) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${radius}">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</radialGradient>`;

/** Creates an image in one of the `TONES`. */
export const svg = (width, height, tone, content) => {
  // An unknown tone throws here, because `undefined` can't be destructured.
  const [light, shade, pale] = TONES[tone];
  // The first three span one motif of 100 by 100, while `slope` and `stage` are measured against
  // the whole image.
  const materials = [
    linear('white', [100, 100], ['#FFFFFF', '#FBF9FF', '#CFC4EE']),
    linear('tint', [100, 100], [pale, light]),
    linear('brand', [100, 100], ['#F65BFF', '#8B66FF', '#3CEBFF']),
    linear('slope', [width * 0.8, height], [light, shade]),
    // Dark at the top, where a card shows its name.
    glow('stage', [width / 2, height * 0.62, height * 0.62], [light, shade]),
  ];
  // The region reaches 30% below the content but only 20% above it, as the shadow falls downwards.
  // A tighter region would cut the blur off.
  const shadow =
    '<filter id="shadow" x="-20%" y="-20%" width="140%" height="150%"><feDropShadow dx="2" dy="4" stdDeviation="3.500" flood-color="#0B0618" flood-opacity=".38"/></filter>';
  // The ids are the same in each image, so keep each one a document of its own; inlined together
  // in one page, their references could resolve to another image's gradients.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" color="${shade}"><defs>${materials.join('')}${shadow}</defs>${content}</svg>`;
};

/**
 * `attributes` is inserted as it is and must hold complete attributes, such as `opacity=".1"`.
 */
export const box = (x, y, width, height, radius, fill, attributes = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${attributes}/>`;
export const dot = (x, y, radius, fill, attributes = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${attributes}/>`;
export const area = (d, fill, attributes = '') => `<path d="${d}" fill="${fill}" ${attributes}/>`;
export const line = (d, colour, width = 6, attributes = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${attributes}/>`;
/** An area with rounded corners. */
export const soft = (d, fill, round = 6, attributes = '') =>
  `<path d="${d}" fill="${fill}" stroke="${fill}" stroke-width="${round}" stroke-linejoin="round" ${attributes}/>`;
/**
 * The filter applies to the group as a whole: shapes passed together cast one common shadow and
 * none on each other.
 */
export const raised = (content) => `<g filter="url(#shadow)">${content}</g>`;
/**
 * The content is scaled first, then turned around its own 0, 0, then moved. The point 10, 0 with
 * scale 2 and 90 degrees at 5, 5 ends up at 5, 25. A card drawn from 0, 0 therefore turns around
 * its upper left corner.
 */
export const at = (x, y, scale, content, degrees = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale})">${content}</g>`;

/**
 * The tip is further from `x` than the left side, 0.58 against 0.42, because a triangle centred by
 * its width looks shifted to the left. The outline adds another 0.17 of the size all round.
 */
export const play = (x, y, size, fill) =>
  soft(
    `M${x - size * 0.42} ${y - size * 0.56}L${x + size * 0.58} ${y}L${x - size * 0.42} ${y + size * 0.56}Z`,
    fill,
    size * 0.34,
  );
/**
 * `size` reaches from the centre to a tip, so the star is twice as wide. The control points close
 * to the centre pull its sides inwards.
 */
export const spark = (x, y, size, fill = BRAND) =>
  area(
    `M${x} ${y - size}Q${x + size * 0.16} ${y - size * 0.16} ${x + size} ${y}Q${x + size * 0.16} ${y + size * 0.16} ${x} ${y + size}Q${x - size * 0.16} ${y + size * 0.16} ${x - size} ${y}Q${x - size * 0.16} ${y - size * 0.16} ${x} ${y - size}Z`,
    fill,
  );
export const heart = (x, y, size, fill) =>
  area(
    `M${x} ${y + size}C${x - size * 1.7} ${y - size * 0.1} ${x - size * 0.9} ${y - size * 1.3} ${x} ${y - size * 0.45}C${x + size * 0.9} ${y - size * 1.3} ${x + size * 1.7} ${y - size * 0.1} ${x} ${y + size}Z`,
    fill,
  );
/**
 * `y` is the middle of the first stroke, and each length adds a row `gap` further down: from -18
 * with a gap of 12 they lie at -18, -6 and 6.
 */
export const rows = (x, y, lengths, colour, gap = 11, width = 5) =>
  lengths.map((length, index) => line(`M${x} ${y + index * gap}h${length}`, colour, width)).join('');
/**
 * The tail hangs about 8 units below `height`, so leave room for it. Any `tail` other than 'left'
 * puts it on the right.
 */
export const bubble = (x, y, width, height, fill, tail = 'left') => {
  const foot = tail === 'left' ? x + width * 0.24 : x + width * 0.76;
  const tip = tail === 'left' ? foot - 5 : foot + 5;
  // The tail starts 4 units inside the box, so no seam shows between the two.
  return (
    box(x, y, width, height, Math.min(width, height) * 0.32, fill) +
    soft(`M${foot - 5} ${y + height - 4}H${foot + 5}L${tip} ${y + height + 8}Z`, fill, 3)
  );
};
/**
 * The path is 100 units high around 0, 0, which makes `size` the height and x, y the centre.
 */
export const flame = (x, y, size, fill) =>
  at(
    x,
    y,
    size / 100,
    area(
      'M4-50C14-30 38-22 36 8C35 36 18 50 0 50C-20 50-36 36-36 10C-36-8-26-18-18-30C-16-18-12-12-6-10C-10-28-4-42 4-50Z',
      fill,
    ),
  );

/**
 * Drawn around 0, 0 for a head with the radius `size`; `front` moves it into place. Any mood other
 * than 'open' gives the smile.
 */
const face = (size, mood = 'smile') => {
  const eye = (x) =>
    `<ellipse cx="${x * size}" cy="${size * 0.08}" rx="${size * 0.1}" ry="${size * 0.14}" fill="${HAIR}"/>`;
  const mouth =
    mood === 'open'
      ? area(`M${-size * 0.2} ${size * 0.42}Q0 ${size * 0.8} ${size * 0.2} ${size * 0.42}Z`, '#D0415E')
      : line(`M${-size * 0.18} ${size * 0.46}Q0 ${size * 0.64} ${size * 0.18} ${size * 0.46}`, '#D0415E', size * 0.09);
  return (
    eye(-0.38) +
    eye(0.38) +
    mouth +
    dot(-size * 0.6, size * 0.36, size * 0.15, '#F79C9C', 'opacity=".55"') +
    dot(size * 0.6, size * 0.36, size * 0.15, '#F79C9C', 'opacity=".55"')
  );
};

/** The hair behind the head, and in front of it. Fits a head at 0, 0 with a radius of 1. */
const HAIRSTYLES = {
  short: [
    '',
    'M-1.04 0C-1.2-1.3-.4-1.32 .1-1.28C1-1.24 1.16-.6 1.04 0C.9-.36 .7-.5 .4-.56C0-.4-.6-.5-.8-.46C-.94-.3-1-.2-1.04 0Z',
  ],
  bob: [
    'M-1.16 1C-1.4-.9-.8-1.36 0-1.36C.8-1.36 1.4-.9 1.16 1Z',
    'M-1.02 .1C-1.1-1 -.5-1.26 .1-1.24C.9-1.2 1.08-.6 1.02 .1C.8-.3 .4-.5 .1-.62C-.3-.36-.8-.3-1.02 .1Z',
  ],
  long: [
    'M-1.2 2.3C-1.5-.6-1-1.4 0-1.4C1-1.4 1.5-.6 1.2 2.3Z',
    'M-1.02 .1C-1.1-1 -.5-1.26 .1-1.24C.9-1.2 1.08-.6 1.02 .1C.8-.3 .5-.6 0-.74C-.4-.5-.8-.3-1.02 .1Z',
  ],
  bun: [
    'M-.5-1.1A.56 .56 0 1 1 .5-1.1Z',
    'M-1.04 0C-1.1-1.1-.5-1.24 0-1.24C.5-1.24 1.1-1.1 1.04 0C.8-.5 .4-.62 0-.62C-.4-.62-.8-.5-1.04 0Z',
  ],
  baby: [
    '',
    'M-.3-1C-.2-1.3 .2-1.4 .3-1.16C.2-1.2 .1-1.1 .1-.94C.4-.96 .5-.8 .44-.66C.2-.8-.2-.76-.44-.6C-.46-.8-.4-.94-.3-1Z',
  ],
  none: ['', ''],
};

/**
 * Layer 0 goes behind the head and layer 1 in front. Styles without a path for a layer give an
 * empty string, but an unknown style name throws.
 */
const hair = (x, y, size, { hair: name = 'short', hairColour = HAIR } = {}, layer) =>
  HAIRSTYLES[name][layer] ? at(x, y, size, area(HAIRSTYLES[name][layer], hairColour)) : '';

/**
 * The front hair comes last, so that it covers the forehead.
 */
const front = (x, y, size, look = {}) =>
  at(x, y, 1, dot(0, 0, size, look.skin ?? SKIN) + face(size, look.mood)) + hair(x, y, size, look, 1);

/**
 * For a head alone. `bust` and `figure` call the two parts separately, to paint the clothes
 * between the back hair and the face.
 */
export const head = (x, y, size, look) => hair(x, y, size, look, 0) + front(x, y, size, look);

/** Head and shoulders, down to `bottom`. `look`: hair, hairColour, skin and mood. */
export const bust = (x, y, size, coat, bottom, look) =>
  [
    hair(x, y, size, look, 0),
    area(
      `M${x - size * 1.7} ${bottom}C${x - size * 1.7} ${y + size * 1.5} ${x - size} ${y + size * 1.32} ${x - size * 0.34} ${y + size * 1.24}H${x + size * 0.34}C${x + size} ${y + size * 1.32} ${x + size * 1.7} ${y + size * 1.5} ${x + size * 1.7} ${bottom}Z`,
      coat,
    ),
    box(x - size * 0.3, y + size * 0.7, size * 0.6, size * 0.76, size * 0.28, look?.skin ?? SKIN),
    front(x, y, size, look),
  ].join('');

/** A whole person. Each arm and leg is a list of points, from the body outwards. */
export function figure({
  headAt: [x, y],
  size = 11,
  body,
  arms,
  legs,
  coat,
  trousers = INK,
  shoes = '#FFFFFF',
  sleeve = 7,
  look,
}) {
  const path = (points) => `M${points.map((point) => point.join(' ')).join('L')}`;
  const end = (points) => points.at(-1);
  // Later parts cover earlier ones: the body hides the starts of the arms and legs, and the head
  // lies on top of raised arms. With the default sleeve of 7, legs are 9 wide and shoes have a
  // radius of 5.5.
  return [
    hair(x, y, size, look, 0),
    ...legs.map((leg) => line(path(leg), trousers, sleeve + 2) + dot(...end(leg), (sleeve + 4) / 2, shoes)),
    ...arms.map(
      (arm) =>
        dot(...end(arm), sleeve * 0.62, SKIN) +
        line(path([...arm.slice(0, -1), middle(arm.at(-2), arm.at(-1))]), coat, sleeve),
    ),
    soft(`M${body.map((point) => point.join(' ')).join('L')}Z`, coat, 8),
    front(x, y, size, look),
  ].join('');
}
/**
 * Ends the sleeve at 80% of the last stretch, so the hand shows beyond it: from 28, 56 to 22, 44
 * it stops at 23.2, 46.4. An arm therefore needs at least two points.
 */
const middle = ([x1, y1], [x2, y2]) => [x1 + (x2 - x1) * 0.8, y1 + (y2 - y1) * 0.8];
