/*
 * Draws covers for templates by laying a motif over a generated backdrop, three colours for each
 * name. `COVERS` selects the shape and the backdrop, `motifs` supplies the usual tone and the
 * drawing, and `drawTemplateCover` stacks them into one SVG. All covers are built on import, but
 * the function is exported as well, for other sizes and for frames with a moved motif. A name has
 * to be in both `COVERS` and `motifs`, or the drawing throws.
 */
import { area, at, box, dot, GOLD, heart, line, raised, spark, svg, TONES } from './shapes.mjs';
import { templates } from './templates.mjs';
import { tools } from './tools.mjs';

/**
 * If both have a name, the entry of `templates` wins.
 */
const motifs = { ...tools, ...templates };

/** Backgrounds for covers of any size. */
const BACKDROPS = {
  hills: (width, height) =>
    area(
      `M0 ${height * 0.74}Q${width * 0.25} ${height * 0.6} ${width * 0.5} ${height * 0.72}T${width} ${height * 0.68}V${height}H0Z`,
      '#FFFFFF',
      'opacity=".1"',
    ) +
    area(
      `M0 ${height * 0.86}Q${width * 0.3} ${height * 0.74} ${width * 0.62} ${height * 0.84}T${width} ${height * 0.82}V${height}H0Z`,
      '#FFFFFF',
      'opacity=".12"',
    ),
  // Twelve wedges, 30 degrees apart, meet in the centre. Each is as long as the image is high, and
  // the edge of the image cuts off what is too long.
  rays: (width, height) =>
    Array.from({ length: 12 }, (_, index) =>
      at(
        width / 2,
        height / 2,
        1,
        area(`M0 0L-${width / 9}-${height}H${width / 9}Z`, '#FFFFFF', 'opacity=".07"'),
        index * 30,
      ),
    ).join(''),
  sparks: (width, height) =>
    Array.from({ length: 12 }, (_, index) => {
      // The fixed steps, wrapped at 1, scatter the points without randomness, so each run gives
      // the same image. The first three lie at 0.1, 0.2, then 0.8549, 0.7698, then 0.6098, 0.3396
      // of the width and height.
      const [x, y] = [((0.1 + index * 0.7549) % 1) * width, ((0.2 + index * 0.5698) % 1) * height];
      // Sizes repeat as 5, 9 and 13, and the smallest ones are gold.
      return spark(x, y, 5 + (index % 3) * 4, index % 3 ? '#FFFFFF' : GOLD);
    }).join(''),
  hearts: (width, height) =>
    Array.from({ length: 10 }, (_, index) => {
      const [x, y] = [((0.1 + index * 0.7549) % 1) * width, ((0.2 + index * 0.5698) % 1) * height];
      return heart(x, y, 6 + (index % 3) * 4, index % 2 ? '#FFFFFF66' : '#FF8FB0');
    }).join(''),
  // One repeat of the path is 60 wide. The extra one makes up for the start at -10: a width of 344
  // gets 7 repeats, which reach 410.
  waves: (width, height) =>
    [0.7, 0.78, 0.86, 0.94]
      .map((y) =>
        line(
          `M-10 ${height * y}${'q15-12 30 0t30 0'.repeat(Math.ceil(width / 60) + 1)}`,
          '#FFFFFF',
          5,
          'opacity=".16"',
        ),
      )
      .join(''),
  // The circles overlap, so the middle is the brightest.
  rings: (width, height) =>
    [0.62, 0.46, 0.3]
      .map((factor) => dot(width / 2, height / 2, Math.max(width, height) * factor, '#FFFFFF', 'opacity=".06"'))
      .join(''),
};

/** Covers have the shapes of their videos. */
const SIZES = { tall: [344, 612], upright: [344, 460], square: [344, 344], wide: [344, 258] };

/** Template → the shape and the background of its covers. */
const COVERS = {
  idiom: ['upright', 'hills'],
  'folk-tale': ['square', 'sparks'],
  biology: ['upright', 'waves'],
  'talk-show': ['upright', 'rays'],
  'shop-visit': ['wide', 'rings'],
  'baby-dance': ['tall', 'hearts'],
  'street-dance': ['upright', 'rays'],
  'taxi-dance': ['wide', 'hills'],
  elder: ['upright', 'rings'],
  'wealth-god': ['tall', 'rays'],
  'dangerous-dance': ['upright', 'sparks'],
  'good-baby': ['square', 'hearts'],
  'lady-dance': ['tall', 'rings'],
  'id-photo': ['upright', 'rings'],
  'old-photo': ['wide', 'sparks'],
  'anime-filter': ['upright', 'hills'],
  outfit: ['upright', 'sparks'],
  hairstyle: ['square', 'rings'],
  landmark: ['tall', 'hills'],
  'street-photo': ['upright', 'hearts'],
  'pop-up-book': ['wide', 'sparks'],
  'pet-stall': ['upright', 'hearts'],
  health: ['square', 'hills'],
  scenery: ['tall', 'waves'],
  'baby-working': ['upright', 'rays'],
  'orange-cat': ['square', 'hearts'],
  'monkey-chef': ['upright', 'rings'],
  parenting: ['tall', 'hills'],
  summit: ['upright', 'rays'],
  english: ['wide', 'rings'],
  pointing: ['square', 'rays'],
  poetry: ['tall', 'waves'],
  image: ['square', 'sparks'],
  motion: ['tall', 'rays'],
  'city-map': ['square', 'hills'],
  'wide-angle': ['upright', 'rings'],
  notes: ['upright', 'hearts'],
};

/** Every template has covers in three colours, so that a long list looks varied. */
const COLOURS = [1, 2, 3];

/** `animate` moves the motif in the frames of a video. */
export function drawTemplateCover(name, colour, [width, height], animate = (motif) => motif) {
  const [defaultTone, motif] = motifs[name];
  const tones = Object.keys(TONES);
  // Steps through the order of `TONES`, so reordering that object recolours covers. With its eight
  // tones, colours 2 and 3 move on by 4 and 6: 'rose' at index 2 becomes 'sea' and then 'violet'.
  const tone = colour === 1 ? defaultTone : tones[(tones.indexOf(defaultTone) + colour * 2) % tones.length];
  const [, backdrop] = COVERS[name];
  // The motif fills 72% of the shorter side, so 344 gives a scale of 2.4768.
  const scale = (Math.min(width, height) * 0.72) / 100;
  // Subtracting 48 instead of 50 units sets the motif slightly below the middle.
  const [x, y] = [width / 2 - scale * 50, height * 0.5 - scale * 48];
  // `animate` receives the motif in its own 100 units, before it is scaled and gets its shadow.
  return svg(
    width,
    height,
    tone,
    `${box(0, 0, width, height, 0, 'url(#slope)')}${BACKDROPS[backdrop](width, height)}${dot(width / 2, height / 2, scale * 62, TONES[tone][2], 'opacity=".16"')}${raised(at(x, y, scale, animate(motif)))}`,
  );
}

/**
 * Colour 1 keeps the plain name, which gives keys such as `idiom`, `idiom-2` and `idiom-3`.
 */
export const templateCovers = Object.fromEntries(
  Object.entries(COVERS).flatMap(([name, [shape]]) =>
    COLOURS.map((colour) => [colour === 1 ? name : `${name}-${colour}`, drawTemplateCover(name, colour, SIZES[shape])]),
  ),
);
