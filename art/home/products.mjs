import {
  area,
  at,
  BRAND,
  box,
  dot,
  GOLD,
  HAIR,
  heart,
  INK,
  line,
  play,
  RED,
  raised,
  soft,
  spark,
  svg,
  TINT,
  WHITE,
} from './shapes.mjs';
import { templates } from './templates.mjs';

/** Products that users advertise in videos. */
export const products = {
  lipstick: [
    'rose',
    `${box(36, 52, 28, 38, 5, INK)}${box(39, 40, 22, 14, 3, GOLD)}${area('M41 42V24Q43 10 59 14V42Z', RED)}${line('M47 22V36', '#FFB1C2', 3)}${line('M43 60V80', '#FFFFFF', 3, 'opacity=".3"')}`,
  ],
  cream: [
    'sky',
    `${box(20, 50, 60, 36, 12, WHITE)}${box(24, 30, 52, 22, 7, TINT)}${area('M50 82C42 76 42 66 50 58C58 66 58 76 50 82Z', BRAND)}${line('M30 38H44', '#FFFFFF', 4, 'opacity=".7"')}`,
  ],
  perfume: [
    'plum',
    `${box(24, 40, 52, 48, 12, TINT)}${box(30, 56, 40, 26, 7, '#FFFFFF', 'opacity=".55"')}${box(42, 28, 16, 12, 2, GOLD)}${box(36, 10, 28, 20, 7, WHITE)}${heart(50, 68, 8, RED)}${line('M32 48V70', '#FFFFFF', 3.5, 'opacity=".8"')}`,
  ],
  dress: [
    'rose',
    `${line('M40 14V24M60 14V24', RED, 5)}${soft('M38 24Q50 34 62 24L66 46H34Z', RED, 4)}${soft('M34 46H66L84 88Q50 98 16 88Z', RED, 4)}${box(32, 43, 36, 6, 3, GOLD)}${[30, 44, 58, 72].map((x, index) => dot(x, 72 + (index % 2) * 8, 3, '#FFD0DA')).join('')}`,
  ],
  sneaker: [
    'sea',
    `${soft('M12 42Q22 50 34 42Q46 60 70 62Q88 64 88 78H12Z', WHITE, 5)}${box(9, 74, 82, 12, 6, BRAND)}${line('M40 48L48 42M47 54L55 48M55 59L63 53', INK, 4)}${area('M14 54Q26 66 12 74Z', RED)}`,
  ],
  sunglasses: [
    'gold',
    `${line('M10 42L20 38M90 42L80 38M42 46Q50 40 58 46', HAIR, 6)}${soft('M12 40H42Q46 66 28 68Q12 68 12 40Z', HAIR, 5)}${soft('M88 40H58Q54 66 72 68Q88 68 88 40Z', HAIR, 5)}${line('M20 46L30 60M66 46L76 60', '#FFFFFF', 4, 'opacity=".45"')}`,
  ],
  headphones: [
    'violet',
    `${line('M20 58V48a30 30 0 0 1 60 0V58', WHITE, 9)}${box(10, 50, 22, 36, 11, BRAND)}${box(68, 50, 22, 36, 11, BRAND)}${line('M17 60V72M75 60V72', '#FFFFFF', 3.5, 'opacity=".6"')}`,
  ],
  phone: [
    'sky',
    `${box(28, 8, 44, 84, 11, HAIR)}${box(32, 13, 36, 74, 7, BRAND)}${play(50, 50, 20, '#FFFFFF')}${box(44, 15, 12, 4, 2, HAIR)}`,
  ],
  watch: [
    'clay',
    `${box(37, 6, 26, 88, 8, TINT)}${dot(50, 50, 28, WHITE)}${dot(50, 50, 21, HAIR)}${line('M50 36V50L60 56', '#FFFFFF', 4.5)}${box(77, 46, 7, 9, 3, WHITE)}`,
  ],
  lamp: [
    'gold',
    `${soft('M34 14H66L80 48H20Z', GOLD, 6)}${line('M50 50V82', WHITE, 6)}${box(30, 80, 40, 9, 4.5, WHITE)}${area('M24 52H76L92 92H8Z', '#FFF3C9', 'opacity=".2"')}`,
  ],
  sofa: [
    'leaf',
    `${box(20, 28, 60, 40, 12, TINT)}${box(8, 44, 18, 38, 9, WHITE)}${box(74, 44, 18, 38, 9, WHITE)}${box(22, 56, 56, 22, 6, WHITE)}${box(30, 40, 18, 18, 5, RED)}${line('M20 82V90M80 82V90', INK, 5)}`,
  ],
  plant: [
    'leaf',
    `${area('M50 62C30 58 20 40 24 20C42 24 52 42 50 62Z', '#7FD69A')}${area('M50 62C70 56 82 36 76 18C58 22 48 42 50 62Z', '#4FB572')}${area('M50 64C42 44 44 22 50 8C58 24 58 44 50 64Z', '#A6EBB6')}${soft('M32 62H68L62 90H38Z', WHITE, 5)}${box(28, 58, 44, 10, 4, TINT)}`,
  ],
  noodles: [
    'clay',
    `${area('M12 46H88Q84 86 50 86Q16 86 12 46Z', RED)}<ellipse cx="50" cy="46" rx="38" ry="10" fill="#FFE2A2"/>${line('M24 44q8 7 16 0t16 0t16 0', '#E9A84A', 3.5)}${dot(62, 43, 8, '#FFFFFF')}${dot(62, 43, 3.8, GOLD)}${line('M30 40L78 10M38 42L86 16', '#8A5436', 4)}`,
  ],
  'milk-tea': [
    'plum',
    `${line('M54 30L62 4', RED, 6)}${soft('M28 30H72L65 90H35Z', '#E9BE93', 5)}${[38, 50, 61, 44, 56].map((x, index) => dot(x, 82 - (index > 2 ? 9 : 0), 4.5, HAIR)).join('')}${box(23, 24, 54, 11, 5, WHITE)}${heart(50, 54, 8, '#FFFFFF')}`,
  ],
  orange: [
    'leaf',
    `${dot(38, 58, 28, '#FF9A3C')}${dot(30, 48, 7, '#FFC98A')}${line('M38 32V24', '#6A4A2A', 5)}${area('M40 28C46 14 62 12 70 18C64 30 50 32 40 28Z', '#7FD69A')}${dot(70, 68, 21, '#FFB25C')}${dot(70, 68, 17, '#FFE3B8')}${[0, 60, 120].map((degrees) => at(70, 68, 1, line('M-16 0H16', '#FFB25C', 2.5), degrees)).join('')}`,
  ],
  cookies: [
    'gold',
    `${dot(42, 44, 30, '#E2A35A')}${dot(66, 68, 24, '#F0BC7A')}${[28, 42, 52, 36, 50].map((x, index) => dot(x, [38, 28, 44, 54, 62][index], 4.5, '#6A3A20')).join('')}${[60, 74, 68].map((x, index) => dot(x, [62, 66, 80][index], 4, '#6A3A20')).join('')}`,
  ],
  bear: [
    'sky',
    `${dot(28, 24, 12, '#C98F58')}${dot(72, 24, 12, '#C98F58')}<ellipse cx="50" cy="76" rx="27" ry="20" fill="#C98F58"/>${dot(50, 40, 28, '#DDA874')}<ellipse cx="50" cy="49" rx="13" ry="10" fill="#FFE9CF"/>${dot(38, 36, 4, HAIR)}${dot(62, 36, 4, HAIR)}<ellipse cx="50" cy="45" rx="5" ry="3.600" fill="${HAIR}"/>${soft('M50 70L38 64V78L50 72L62 78V64Z', RED, 4)}`,
  ],
  bag: [
    'rose',
    `${line('M34 42V30a16 16 0 0 1 32 0V42', GOLD, 5)}${soft('M18 42H82L88 84H12Z', '#F2A65A', 7)}${area('M14 40H86L76 60H24Z', '#D9843A')}${box(43, 54, 14, 12, 4, GOLD)}`,
  ],
  outfit: templates.outfit,
};

/** The product on a lit stage. The app shows the title over the lowest fifth. */
const drawCover = ([tone, product], name) => {
  const [left, right] = name.length % 2 ? [34, 188] : [188, 30];
  return svg(
    220,
    304,
    tone,
    `${box(0, 0, 220, 304, 0, 'url(#slope)')}${area('M110-60L210 304H10Z', '#FFFFFF', 'opacity=".08"')}${dot(110, 126, 92, '#FFFFFF', 'opacity=".07"')}${dot(110, 126, 66, '#FFFFFF', 'opacity=".08"')}<ellipse cx="110" cy="226" rx="86" ry="17" fill="#FFFFFF" opacity=".2"/><ellipse cx="110" cy="220" rx="72" ry="13" fill="#FFFFFF" opacity=".28"/>${raised(at(39, 72, 1.44, product))}${spark(left, 62, 11, GOLD)}${spark(right, 104, 7, '#FFFFFF')}`,
  );
};

export const productCovers = Object.fromEntries(
  Object.entries(products).map(([name, product]) => [name, drawCover(product, name)]),
);
