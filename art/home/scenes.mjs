/*
 * Composes the banners, tool cards and corner badges of the home as SVG strings. Everything is
 * built while the module loads, and the exported objects map image names to finished markup.
 * Entries of `templates` and `tools` supply the motif at index 1, which is placed with `at`, given
 * a shadow with `raised` and painted over a background. The frame functions then hand the content
 * to `svg`, which defines the gradients and the shadow that the content refers to by id;
 * `drawBadge` writes its own document instead. A missing motif name throws on import, not later.
 */
import {
  area,
  at,
  BRAND,
  box,
  bubble,
  dot,
  GOLD,
  heart,
  play,
  RED,
  raised,
  soft,
  spark,
  svg,
  TINT,
  TONES,
  WHITE,
} from './shapes.mjs';
import { templates } from './templates.mjs';
import { tools } from './tools.mjs';

/**
 * Both stops of the fade in `drawTabBanner` use this colour and differ only in opacity. It has to
 * equal the background below the banner, or the lower edge shows as a line.
 */
const PAGE_COLOUR = '#121212';

/**
 * `y` is the baseline, not the top of the text. The text goes into the markup unescaped, so a
 * plain `&` or `<` would break the image. Nothing measures or wraps it either: the caller chooses
 * a size that fits the width.
 */
const label = (x, y, size, text, { colour = '#FFFFFF', weight = 700, anchor = 'start' } = {}) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" fill="${colour}" text-anchor="${anchor}">${text}</text>`;
/**
 * The slogan is half as large as the title but at least 20. A title of 58 at y 240 gets a slogan
 * of 29 at about 287.6; a title of 38 would give 19, so 20 is used.
 */
const headline = (x, y, size, title, slogan) =>
  label(x, y, size, title, { weight: 900 }) +
  label(x, y + size * 0.82, Math.max(20, size * 0.5), slogan, { colour: '#FFFFFFCC' });

/** A motif on a small card with a white frame. */
const photoCard = (x, y, width, degrees, [tone, motif], badge = '') =>
  at(
    x,
    y,
    width / 100,
    raised(box(0, 0, 100, 130, 13, '#FFFFFF') + box(5, 5, 90, 120, 9, TONES[tone][0])) +
      at(9, badge ? 14 : 24, 0.82, motif) +
      badge,
    degrees,
  );
/**
 * Drawn in the units of `photoCard`, whose card is 100 by 130. A badge moves the motif up from 24
 * to 14, so that its 82 units end at 96, just above the circle, which starts at 112 - 13 = 99.
 */
const playBadge = dot(50, 112, 13, '#FFFFFF') + play(50, 112, 9, '#8B66FF');

/** Wide rings of light behind the main motif. */
const halo = (x, y, radius) =>
  [1, 0.72, 0.46].map((factor) => dot(x, y, radius * factor, '#FFFFFF', 'opacity=".045"')).join('');

/**
 * `slope` is a gradient that `svg` defines for this width and height, so the background only works
 * inside that call. It is painted first and the content covers it.
 */
const drawBanner = (tone, content) => svg(335, 170, tone, box(0, 0, 335, 170, 0, 'url(#slope)') + content);

/** The banners at the top of the aggregated home. */
export const banners = {
  templates: drawBanner(
    'violet',
    `${halo(250, 92, 130)}${photoCard(176, 50, 62, -12, templates['anime-filter'])}${photoCard(262, 34, 62, 12, templates['wealth-god'])}${photoCard(213, 26, 76, 0, templates['street-dance'], playBadge)}${spark(166, 30, 8, GOLD)}${spark(320, 148, 7, '#FFFFFF')}${headline(24, 64, 38, 'AI模板', '一键做同款')}${at(24, 112, 1, box(0, 0, 84, 34, 17, '#FFFFFF') + label(42, 24, 20, '去看看', { colour: '#5B3FD0', anchor: 'middle' }))}`,
  ),
  drama: drawBanner(
    'rose',
    `${halo(252, 96, 130)}${area('M176 170L232 0H262L226 170ZM330 170L282 0H304L335 90V170Z', '#FFFFFF', 'opacity=".07"')}${raised(at(192, 22, 1.28, tools['real-drama'][1]))}${raised(at(274, 84, 0.66, tools['high-mix'][1]))}${spark(318, 22, 8, GOLD)}${headline(24, 64, 38, '热门短剧', '一部剧，十条爆款')}${at(24, 112, 1, box(0, 0, 84, 34, 17, '#FFFFFF') + label(42, 24, 20, '去推剧', { colour: '#A8315A', anchor: 'middle' }))}`,
  ),
};

/** The status bar and the tabs cover the upper half, so it has few details. The lower edge fades into the page. */
const drawTabBanner = (tone, title, slogan, content) =>
  svg(
    750,
    350,
    tone,
    `<defs><linearGradient id="end" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${PAGE_COLOUR}" stop-opacity="0"/><stop offset="1" stop-color="${PAGE_COLOUR}"/></linearGradient></defs>${box(0, 0, 750, 350, 0, 'url(#slope)')}${halo(560, 240, 260)}${at(0, 24, 1, content)}${box(0, 250, 750, 100, 0, 'url(#end)')}${headline(40, 240, 58, title, slogan)}`,
  );

/**
 * The pictures stay to the right, from about x 380, because the headline starts at x 40. Their
 * coordinates are 24 units above the final place, since `drawTabBanner` shifts the content down.
 * The fade covers whatever reaches below y 250, while the headline is painted after it and stays
 * clear.
 */
export const tabBanners = {
  banner_gainfans_v2: drawTabBanner(
    'plum',
    '爆款涨粉',
    '跟着热门模板，天天有更新',
    `${photoCard(420, 166, 108, -10, templates.idiom)}${photoCard(612, 140, 108, 11, templates['orange-cat'])}${photoCard(508, 126, 126, 1, templates['baby-dance'], playBadge)}${raised(heart(426, 160, 22, RED) + heart(706, 150, 15, RED))}`,
  ),
  banner_serial_v2: drawTabBanner(
    'rose',
    '短剧推广',
    '解说混剪，一站完成',
    `${area('M380 330L508-24H578L500 330ZM750 330L632-24H682L750 150Z', '#FFFFFF', 'opacity=".06"')}${raised(at(462, 112, 2.1, tools['real-drama'][1]))}${raised(at(640, 210, 1.05, tools['high-mix'][1]))}${raised(at(410, 216, 0.9, tools.dubbing[1]))}`,
  ),
  banner_text_v2: drawTabBanner(
    'sky',
    '小说推文',
    '把文字变成会动的故事',
    `${raised(at(452, 140, 2.1, tools['tab-novel'][1]))}${raised(at(514, 134, 1, soft('M6 20L76 6L86 56L16 70Z', '#FFFFFF', 8) + play(46, 38, 24, BRAND)))}${raised(at(640, 144, 1, bubble(0, 0, 84, 50, BRAND) + [22, 42, 62].map((x) => dot(x, 25, 5, '#FFFFFF')).join('')))}${spark(462, 152, 16, GOLD)}${spark(430, 250, 10, '#FFFFFF')}`,
  ),
  banner_abroad_v2: drawTabBanner(
    'sea',
    '短剧出海',
    '多语种字幕和配音，卖到全世界',
    `${raised(at(478, 106, 2.2, `${dot(44, 50, 38, WHITE)}${area('M20 36Q30 22 46 26Q52 36 40 42Q30 52 22 48ZM50 52Q66 46 74 58Q70 76 58 80Q48 68 50 52ZM60 24Q70 28 74 38L62 38Z', TINT)}`))}${raised(at(412, 156, 1, bubble(0, 0, 92, 52, BRAND) + label(46, 35, 26, 'Hi!', { anchor: 'middle' })))}${raised(bubble(646, 146, 86, 52, '#FFFFFF') + label(689, 181, 26, '你好', { anchor: 'middle', colour: '#1B6E86' }))}${raised(bubble(640, 232, 88, 50, RED) + label(684, 266, 26, 'Hola', { anchor: 'middle' }))}`,
  ),
};

/**
 * `[x, y, scale]` places the upper left corner of the motif. As a motif is 100 units large, `x +
 * 50 * scale` is its centre, where the halo goes: `[196, 26, 1.15]` gives 253.5, 83.5 and a radius
 * of 126.5. The clip has the same radius of 24 as the background, so neither halo nor motif spills
 * over the round corners. The headline stays outside the clip and on top.
 */
export const promo = (width, height, tone, title, slogan, motif, [x, y, scale], size = 34) =>
  svg(
    width,
    height,
    tone,
    `${box(0, 0, width, height, 24, 'url(#slope)')}<clipPath id="frame"><rect width="${width}" height="${height}" rx="24"/></clipPath><g clip-path="url(#frame)">${halo(x + 50 * scale, y + 50 * scale, 110 * scale)}${raised(at(x, y, scale, motif))}</g>${headline(24, 26 + size, size, title, slogan)}`,
  );

/** Large cards of tools, with the name in the image. */
export const promos = {
  ic_drama_original_commentary: promo(
    352,
    334,
    'violet',
    '原创解说',
    'AI写稿，配音成片',
    tools['narration-original'][1],
    [120, 122, 2.05],
    42,
  ),
  ic_drama_high_mix: promo(324, 158, 'rose', '高燃混剪', '高光一键连播', tools['high-mix'][1], [196, 26, 1.15]),
  ic_drama_intelligent_narration: promo(
    324,
    158,
    'sky',
    '智能旁白',
    '懂剧情的旁白',
    tools['voice-over'][1],
    [200, 34, 1.1],
  ),
  ic_oversea_original_commentary: promo(
    462,
    222,
    'violet',
    '原创解说',
    '多语种解说成片',
    tools['narration-original'][1],
    [268, 44, 1.7],
    40,
  ),
  ic_oversea_high_mix: promo(214, 222, 'sea', '高燃混剪', '海外版', tools['high-mix-abroad'][1], [84, 96, 1.15]),
  ic_oversea_intelligent_narration: promo(
    214,
    222,
    'sky',
    '智能旁白',
    '海外版',
    tools['voice-over-abroad'][1],
    [84, 96, 1.15],
  ),
};

/**
 * Three corners are rounded by 0.4 of the height and the lower left one by only 0.16, which gives
 * the badge its direction. At 34 by 26 that is 10.4 and 4.16. Adding 0.36 of the text size to the
 * middle turns it into a baseline that looks centred: 13 + 7.2 = 20.2.
 */
const drawBadge = (width, height, size, colours, text) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs><linearGradient id="badge" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient></defs><path d="M${height * 0.4} 0H${width - height * 0.4}Q${width} 0 ${width} ${height * 0.4}V${height * 0.6}Q${width} ${height} ${width - height * 0.4} ${height}H${height * 0.16}Q0 ${height} 0 ${height * 0.84}V${height * 0.4}Q0 0 ${height * 0.4} 0Z" fill="url(#badge)"/>${label(width / 2, height / 2 + size * 0.36, size, text, { anchor: 'middle' })}</svg>`;
/**
 * The first colour is at the upper left of the badge, the second at the lower right.
 */
const HOT = ['#FF8A3C', '#F02E5E'];
const NEW = ['#33D6A0', '#178FD6'];

export const badges = {
  'icon/tool/tab_corner_bao_v2': drawBadge(34, 26, 20, HOT, '爆'),
  'icon/tool/corner_bao': drawBadge(49, 34, 24, HOT, '爆'),
  'icon/tool/corner_xin': drawBadge(49, 34, 24, NEW, '新'),
  'home/badge/new': drawBadge(33, 24, 20, NEW, '新'),
};
