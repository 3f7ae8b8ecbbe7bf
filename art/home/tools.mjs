/*
 * Builds the motif of each icon as a string of SVG markup and exports all motifs in one table,
 * keyed by tool and paired with the name of a tone. The shape functions return markup, so a motif
 * is made by joining strings, and a later part is painted over an earlier one. Coordinates belong
 * to a square of about 100 by 100 units. The constants and functions above the table hold shared
 * or longer parts. The table is filled while the module loads, so these must be declared before
 * it. No motif has an svg element of its own; the importer has to supply one.
 */
import {
  area,
  at,
  BRAND,
  box,
  bubble,
  bust,
  dot,
  flame,
  GOLD,
  head,
  heart,
  INK,
  line,
  play,
  RED,
  rows,
  soft,
  spark,
  TINT,
  WHITE,
} from './shapes.mjs';

/**
 * The content is joined after the white box and therefore lies on top of it. It is neither moved
 * nor clipped: it uses the coordinates of the whole icon, where the box covers x 10 to 90 and y 20
 * to 80. The squares of 'subtitle-cover' reach from y 57 to 77 and so end just above the lower
 * edge.
 */
const screen = (content = '') => box(10, 20, 80, 60, 14, WHITE) + content;
/**
 * Both callers pass 14 for `x`, which puts the sheet at x 14 to 70 and y 12 to 88. The strip that
 * stays free on the right makes room for the badge or the pencil, which overlaps the sheet's lower
 * right corner. The rows of text start at x 27, 13 units inside the sheet.
 */
const sheet = (x = 20, y = 12, width = 56, height = 76) => box(x, y, width, height, 12, WHITE);
/**
 * The pencil is drawn upright around its own origin, with its top at y -26 and its point at y 22.
 * `x` and `y` therefore place a spot near its middle, not the point. `size` scales the length of
 * 48 units: 1.25 in 'rewrite' gives 60.
 */
const pencil = (x, y, size = 1) =>
  at(x, y, size, `${soft('M-5-26H5V12L0 22L-5 12Z', BRAND, 4)}${line('M-4-20H4', '#FFFFFF', 3)}`, 40);
/**
 * The lines are fitted by hand to the circle, so a new centre or radius needs new paths too. The
 * curves meet at y 16 and 84, which is 50 minus and plus the radius of 34. The level lines end at
 * x 12 and 76, just inside the edge. The centre is at x 44 instead of 50 to leave room on the
 * right for the flame or the badge of the two tools that use it.
 */
const globe = `${dot(44, 50, 34, WHITE)}${line('M44 16C24 34 24 66 44 84C64 66 64 34 44 16ZM12 40H76M12 61H76', TINT, 4.5)}`;
/**
 * All positions are shares of the width and height, so the picture fits any rectangle. For
 * 'picture-text' (19, 21, 62, 34) the first peak is at x 19 + 22.3 = 41.3 and y 21 + 16.3 = 37.3.
 * The ground runs 4 units past the left edge and 8 past the right; the clip path cuts that off and
 * also rounds the corners, which is why the box has radius 0. `id` must differ between icons on
 * one page, because url(#id) searches the whole document and would otherwise find another icon's
 * rectangle. Callers pass their tool's key.
 */
const mountains = (x, y, width, height, id) =>
  `<clipPath id="${id}"><rect x="${x}" y="${y}" width="${width}" height="${height}" rx="9"/></clipPath><g clip-path="url(#${id})">${box(x, y, width, height, 0, TINT)}${dot(x + width * 0.28, y + height * 0.32, height * 0.14, GOLD)}${area(`M${x - 4} ${y + height}L${x + width * 0.36} ${y + height * 0.48}L${x + width * 0.6} ${y + height * 0.8}L${x + width * 0.76} ${y + height * 0.6}L${x + width + 8} ${y + height}Z`, INK)}</g>`;
/**
 * The radius of 14 is half the width of 28, so the capsule ends in half circles. The arc around it
 * has radius 26 and its lowest point at y 42 + 26 = 68. The stem starts at y 70, and the stroke
 * width of 7 closes the gap between them. Move the parts together, or the stem comes loose.
 */
const microphone = `${box(36, 10, 28, 46, 14, WHITE)}${line('M44 24H56M44 34H56', TINT, 4)}${line('M24 42a26 26 0 0 0 52 0M50 70V86M36 88H64', BRAND, 7)}`;
/**
 * The bar has its own origin near its lower left corner, so that it can be placed and tilted as
 * one piece with its stripes. Each stripe is 11 wide and they start 20 apart, which leaves gaps of
 * 9. The stripe at 6 runs from x 6 to 17 at the top and from -1 to 10 at the bottom. In `M${x}-14`
 * the minus sign also separates the two numbers. `join('')` is needed because an array in a
 * template would put commas into the markup.
 */
const clapper = `${box(12, 42, 76, 44, 10, WHITE)}${at(13, 41, 1, `${box(0, -14, 74, 15, 5, TINT)}${[6, 26, 46].map((x) => area(`M${x}-14h11l-7 15h-11Z`, INK)).join('')}`, -9)}`;

/** A tone and a motif for every tool. Users recognise a tool by the outline of its motif. */
export const tools = {
  'narration-original': [
    'violet',
    `${box(8, 12, 70, 54, 13, WHITE)}${play(43, 39, 22, INK)}${bubble(42, 50, 50, 30, BRAND, 'right')}${[56, 67, 78].map((x) => dot(x, 65, 3.4, '#FFFFFF')).join('')}`,
  ],
  'high-mix': ['rose', `${flame(50, 50, 84, BRAND)}${play(50, 58, 26, '#FFFFFF')}`],
  'voice-over': [
    'sky',
    `${area('M8 88V70C-2 60-2 20 34 14C58 11 66 30 64 42L72 54C73 57 71 59 66 59V68C66 74 62 76 54 75L48 76V88Z', WHITE)}${dot(48, 38, 4.4, INK)}${line('M80 50q7 9 0 20M91 42q13 18 0 36', BRAND, 6)}${line('M22 30Q14 40 19 54', TINT, 6)}`,
  ],
  recreate: [
    'sea',
    `${line('M20 44A32 32 0 0 1 76 32M80 56A32 32 0 0 1 24 68', WHITE, 9)}${soft('M82 18V38H63Z', WHITE, 4)}${soft('M18 82V62H37Z', WHITE, 4)}${play(50, 50, 22, BRAND)}`,
  ],
  dubbing: ['plum', microphone],
  title: [
    'gold',
    `${line('M12 28V20a8 8 0 0 1 8-8H28M72 12H80a8 8 0 0 1 8 8V28M88 72V80a8 8 0 0 1-8 8H72M28 88H20a8 8 0 0 1-8-8V72', WHITE, 7)}${line('M31 33H69M50 33V71', BRAND, 12)}`,
  ],
  script: [
    'clay',
    `${sheet(14)}${rows(27, 30, [30, 30, 18], TINT, 13, 6)}${dot(70, 68, 21, BRAND)}${play(70, 68, 15, '#FFFFFF')}`,
  ],
  rewrite: ['leaf', `${sheet(14)}${rows(27, 30, [30, 22, 14], TINT, 13, 6)}${pencil(68, 58, 1.25)}`],
  'comic-cut': [
    'rose',
    `${soft('M14 16H52L44 46H14Z', WHITE)}${soft('M64 16H86V46H56Z', BRAND)}${soft('M14 58H86V84H14Z', WHITE)}${spark(30, 31, 10, TINT)}${[36, 64].map((x) => `<ellipse cx="${x}" cy="71" rx="7" ry="9.500" fill="currentColor"/>${dot(x - 2, 67, 3, '#FFFFFF')}`).join('')}`,
  ],
  'rolling-text': [
    'violet',
    `${rows(14, 26, [34, 40, 40, 28], WHITE, 16, 8)}${line('M76 80V28M62 41L76 26L90 41', BRAND, 8)}`,
  ],
  'chat-text': [
    'leaf',
    `${bubble(10, 12, 58, 36, WHITE)}${rows(23, 25, [32, 20], TINT, 11, 5)}${bubble(34, 50, 56, 30, BRAND, 'right')}${rows(47, 65, [30], '#FFFFFF', 11, 5)}`,
  ],
  'novel-rewrite': [
    'gold',
    `${soft('M50 30C40 20 24 20 12 23V78C24 75 40 76 50 85Z', WHITE, 5)}${soft('M50 30C60 20 76 20 88 23V78C76 75 60 76 50 85Z', TINT, 5)}${line('M23 38Q32 36 40 41M23 52Q32 50 40 55', TINT, 5)}${spark(71, 32, 21)}`,
  ],
  'picture-text': [
    'sea',
    `${box(10, 12, 80, 76, 13, WHITE)}${mountains(19, 21, 62, 34, 'picture-text')}${rows(22, 66, [56, 34], TINT, 11, 5.5)}`,
  ],
  relax: [
    'plum',
    `${box(12, 12, 76, 76, 20, WHITE)}${[30, 50, 70].flatMap((y, row) => [30, 50, 70].map((x, column) => dot(x, y, 8, (row + column) % 2 ? BRAND : TINT) + dot(x - 2.5, y - 2.5, 2.2, '#FFFFFF'))).join('')}`,
  ],
  'video-extract': [
    'sky',
    `${box(12, 10, 76, 46, 12, WHITE)}${play(50, 33, 18, TINT)}${line('M50 52V78M37 67L50 80L63 67', BRAND, 8)}${line('M18 74V82a8 8 0 0 0 8 8H74a8 8 0 0 0 8-8V74', WHITE, 7)}`,
  ],
  packaging: [
    'clay',
    `${box(16, 46, 68, 42, 9, WHITE)}${box(10, 30, 80, 20, 7, WHITE)}${box(43, 30, 14, 58, 0, BRAND)}${line('M50 29C32 30 24 10 36 11C46 12 50 22 50 29C50 22 54 12 64 11C76 10 68 30 50 29Z', BRAND, 6)}`,
  ],
  'subtitle-erase': [
    'leaf',
    `${screen(`${play(46, 40, 17, TINT)}${line('M22 67H42', INK, 7)}`)}${at(70, 62, 1.35, `${box(-12, -20, 24, 21, 4, BRAND)}${box(-12, 0, 24, 15, 4, '#FFFFFF')}`, 32)}`,
  ],
  'subtitle-cover': [
    'violet',
    `${screen(play(50, 40, 17, TINT))}${[0, 1, 2, 3, 4, 5].map((column) => [0, 1].map((row) => box(20 + column * 10, 57 + row * 10, 10, 10, 0, (column + row) % 2 ? BRAND : INK)).join('')).join('')}`,
  ],
  watermark: [
    'sky',
    `${area('M50 10C64 10 70 22 66 32C62 42 60 46 62 56H38C40 46 38 42 34 32C30 22 36 10 50 10Z', WHITE)}${box(18, 54, 64, 20, 8, WHITE)}${line('M20 87H80', BRAND, 8)}`,
  ],
  'text-extract': [
    'rose',
    `${line('M10 30V20a10 10 0 0 1 10-10H30M70 10H80a10 10 0 0 1 10 10V30M90 70V80a10 10 0 0 1-10 10H70M30 90H20a10 10 0 0 1-10-10V70', WHITE, 7)}${rows(28, 32, [44, 44], WHITE, 36, 7)}${line('M10 50H90', BRAND, 7)}`,
  ],
  batch: [
    'gold',
    `${box(26, 10, 62, 46, 11, TINT)}${box(18, 24, 62, 46, 11, WHITE, 'opacity=".75"')}${box(10, 38, 62, 48, 11, WHITE)}${play(41, 62, 20, BRAND)}`,
  ],
  'video-erase': [
    'sea',
    `${line('M40 84L74 40', WHITE, 11)}${line('M69 47L77 36', BRAND, 12)}${spark(38, 30, 22)}${spark(84, 70, 12, WHITE)}${spark(74, 14, 8, WHITE)}${spark(16, 62, 8, TINT)}`,
  ],

  'digital-human': [
    'violet',
    `${dot(50, 50, 40, TINT, 'opacity=".4"')}${area('M18 88C18 70 32 64 50 64S82 70 82 88Z', BRAND)}${head(50, 42, 20, { hair: 'bob' })}${line('M28 42A22 22 0 0 1 72 42M72 46Q72 62 57 62', WHITE, 5)}${box(24, 36, 9, 16, 4, WHITE)}${box(67, 36, 9, 16, 4, WHITE)}`,
  ],
  'image-to-video': [
    'leaf',
    `${box(8, 14, 72, 60, 12, WHITE)}${mountains(16, 22, 56, 44, 'image-to-video')}${dot(74, 70, 19, BRAND)}${play(74, 70, 14, '#FFFFFF')}`,
  ],
  'text-to-video': [
    'sky',
    `${bubble(10, 10, 80, 40, WHITE)}${rows(24, 24, [52, 30], TINT, 12, 6)}${box(30, 58, 60, 32, 10, BRAND)}${play(60, 74, 13, '#FFFFFF')}`,
  ],
  'frames-to-video': [
    'plum',
    `${box(6, 42, 34, 46, 9, WHITE)}${box(60, 42, 34, 46, 9, WHITE)}${dot(23, 65, 8, TINT)}${soft('M70 73L77 58L84 73Z', TINT, 5)}${line('M23 30C34 8 66 8 76 28M62 24L77 30L82 14', BRAND, 7)}`,
  ],
  image: ['rose', `${box(10, 18, 78, 68, 14, WHITE)}${mountains(19, 27, 60, 50, 'image')}${spark(80, 20, 18)}`],
  'comic-drama': [
    'plum',
    `${soft('M24 34L22 10L42 22Z', '#7B4BFF')}${soft('M76 34L78 10L58 22Z', '#7B4BFF')}${area('M16 80V46C16 20 34 14 50 14S84 20 84 46V80Q84 90 74 90H26Q16 90 16 80Z', '#7B4BFF')}${area('M26 48C26 72 36 84 50 84S74 72 74 48C74 30 26 30 26 48Z', '#FAD4BE')}${[38, 62].map((x) => `<ellipse cx="${x}" cy="56" rx="7" ry="9.500" fill="#33233F"/>${dot(x - 2, 52, 3, '#FFFFFF')}${dot(x + 2, 60, 1.6, '#3CEBFF')}`).join('')}${line('M46 72Q50 75 54 72', '#D0415E', 3)}${area('M22 52C20 24 40 20 54 20C74 20 80 34 78 52L68 40L62 48L50 34L40 48L34 40Z', '#8B66FF')}${spark(84, 22, 10, GOLD)}`,
  ],
  'anime-drama': [
    'gold',
    `${soft('M50 10L60 26L78 16L76 36L94 42L78 54L90 72L69 70L66 90L50 75L34 90L31 70L10 72L22 54L6 42L24 36L22 16L40 26Z', WHITE, 4)}${play(50, 50, 26, BRAND)}`,
  ],
  'real-drama': ['clay', `${clapper}${play(50, 64, 18, BRAND)}`],
  comic: [
    'sky',
    `${box(12, 8, 76, 84, 8, WHITE)}${box(19, 15, 62, 36, 4, TINT)}${box(19, 57, 28, 28, 4, BRAND)}${box(53, 57, 28, 28, 4, GOLD)}${bust(36, 33, 10, RED, 51, { hair: 'bob' })}${bubble(52, 20, 25, 15, '#FFFFFF')}${spark(33, 71, 10, '#FFFFFF')}${heart(67, 71, 8, RED)}`,
  ],
  story: [
    'rose',
    `${soft('M50 50Q32 38 8 44V84Q32 78 50 90Q68 78 92 84V44Q68 38 50 50Z', WHITE, 5)}${line('M50 52V86', TINT, 4)}${line('M18 56Q30 54 40 59M18 67Q30 65 40 70M60 59Q70 54 82 56M60 70Q70 65 82 67', BRAND, 4)}${heart(50, 24, 17, RED)}${spark(80, 20, 11)}${spark(20, 26, 8)}`,
  ],
  'comic-talk': [
    'sea',
    `${soft('M12 16H54L42 84H12Z', WHITE)}${soft('M66 16H88V84H54Z', TINT)}${area('M16 86C16 66 22 60 30 60S44 66 44 82L43 86Z', '#7B4BFF')}${head(29, 48, 11, { hair: 'short' })}${bubble(46, 24, 46, 27, BRAND)}${[58, 69, 80].map((x) => dot(x, 37.5, 3.2, '#FFFFFF')).join('')}`,
  ],
  shop: [
    'rose',
    `${line('M34 36V28a16 16 0 0 1 32 0V36', BRAND, 7)}${soft('M18 38H82L87 86H13Z', WHITE, 8)}${play(50, 62, 22, BRAND)}`,
  ],
  replicate: [
    'clay',
    `${box(10, 12, 46, 62, 10, TINT)}${box(26, 26, 46, 62, 10, WHITE)}${play(48, 57, 19, INK)}${line('M64 42L88 14M73 12H89V29', BRAND, 8)}`,
  ],
  'drama-shop': [
    'plum',
    `${soft('M12 46L46 12H80V46L46 80Z', WHITE, 12)}${dot(68, 24, 6, INK)}${heart(45, 46, 15, RED)}${line('M72 76Q84 74 88 62', BRAND, 7)}`,
  ],
  'high-mix-abroad': ['sea', `${globe}${flame(72, 66, 52, INK)}${flame(72, 67, 42, BRAND)}`],
  'voice-over-abroad': ['sky', `${globe}${dot(76, 68, 21, INK)}${line('M67 62V74M76 56V80M85 62V74', BRAND, 6)}`],

  'tab-shop': [
    'clay',
    `${line('M10 18H20L30 62H76L86 30H24', WHITE, 8)}${area('M25 32H84L75 60H31Z', WHITE)}${dot(38, 80, 8, BRAND)}${dot(69, 80, 8, BRAND)}${line('M44 46H66', TINT, 6)}`,
  ],
  'tab-comic': [
    'rose',
    `${soft('M14 14H56L48 86H14Z', WHITE)}${soft('M68 14H86V44H64Z', BRAND)}${soft('M63 56H86V86H60Z', WHITE)}${play(32, 50, 20, TINT)}`,
  ],
  'tab-novel': [
    'sky',
    `${soft('M50 28C40 18 24 18 12 21V78C24 75 40 76 50 85Z', WHITE, 5)}${soft('M50 28C60 18 76 18 88 21V78C76 75 60 76 50 85Z', TINT, 5)}${line('M24 38Q32 36 39 40M24 53Q32 51 39 55', TINT, 5)}${area('M66 15H80V52L73 45L66 52Z', BRAND)}`,
  ],
  'all-tools': [
    'violet',
    `${box(12, 12, 34, 34, 11, WHITE)}${box(54, 12, 34, 34, 17, BRAND)}${box(12, 54, 34, 34, 11, WHITE)}${box(54, 54, 34, 34, 11, WHITE)}`,
  ],
};
