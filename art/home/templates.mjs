/*
 * Holds the drawings of the templates as pairs of a tone and a motif, built as SVG fragments on
 * import. Small helpers draw what recurs or needs its own origin, and the entries join them with
 * the basic shapes; the order in a string is the order of painting. A fragment can't stand alone:
 * its gradients, and the dark colour behind `INK`, come from the `svg` call around it, so the same
 * motif adapts when a cover uses another tone. Fixed hex colours don't adapt. Readers take the
 * tone from index 0 and the motif from index 1.
 */
import {
  area,
  at,
  BRAND,
  box,
  bust,
  dot,
  figure,
  GOLD,
  HAIR,
  head,
  heart,
  INK,
  line,
  play,
  RED,
  rows,
  SKIN,
  soft,
  spark,
  TINT,
  WHITE,
} from './shapes.mjs';

/**
 * Shows `content` through a window that lies 7 units inside a white card; the default card leaves
 * 50 by 66 units at 25, 17. The content keeps the coordinates of the motif, not of the window, and
 * may run over the edge, since the clip cuts it. `id` must be unique among all motifs that can
 * meet in one image, because a banner joins several of them and a repeated id would make one motif
 * use the window of another. That is why 'old-photo', which draws two frames, passes two ids.
 * Inside `at`, the clip moves along with the card.
 */
const frame = (content, id, x = 18, y = 10, width = 64, height = 80) =>
  `${box(x, y, width, height, 10, WHITE)}<clipPath id="${id}"><rect x="${x + 7}" y="${y + 7}" width="${width - 14}" height="${height - 14}" rx="6"/></clipPath><g clip-path="url(#${id})">${content}</g>`;
/**
 * One call draws a whole blossom: the same notched petal five times, turned in steps of 72 degrees
 * around 0, 0. The red dot comes last and hides the point where the petals meet. `x` and `y` are
 * the centre of the blossom, and `size` is a factor, not a radius. A petal is 14 units long, so
 * the factors 1, 1.2 and 0.7 in 'anime-filter' give radii of 14, 16.8 and 9.8. The petals have a
 * fixed pink that stays the same in each tone of the image.
 */
const petal = (x, y, size) =>
  at(
    x,
    y,
    size,
    `${[0, 72, 144, 216, 288].map((degrees) => `<path transform="rotate(${degrees})" d="M0 0C-7-5-6-13-2-14L0-12L2-14C6-13 7-5 0 0Z" fill="#FFC2D8"/>`).join('')}${dot(0, 0, 2.5, RED)}`,
  );
/**
 * `x` and `y` are a point inside the round head, not the place the pin points to. The tip lies 22
 * units below that point and the top 16 above it, both multiplied by `size`. On the map of
 * 'city-map', `pin(52, 36, 1.4)` therefore points to y 36 + 30.8 = 66.8. To aim at a given spot,
 * subtract `22 * size` from its y; a change of `size` alone moves the tip as well. The white dot
 * is painted over the red shape rather than cut out of it, so the background doesn't show through.
 */
const pin = (x, y, size) =>
  at(x, y, size, `${area('M0 22C-16 4-16-14 0-16C16-14 16 4 0 22Z', RED)}${dot(0, -3, 5, '#FFFFFF')}`);
/**
 * Only the head of a cat, with `x` and `y` in the middle of its ellipse of 56 by 48. The ears come
 * before the ellipse, which hides their lower edges, and the stripes come after it but before the
 * eyes and the mouth, so they never cover the face. `stripes` is markup in the cat's own
 * coordinates and scales with it. The whiskers are the widest part and reach 33 units to each
 * side: at the factor 1.25 in 'orange-cat' they span 8.75 to 91.25, so a much larger cat would
 * leave the 100 units of the motif.
 */
const cat = (x, y, size, coat, stripes = '') =>
  at(
    x,
    y,
    size,
    `${soft('M-25-8L-24-30L-8-20Z', coat, 4)}${soft('M25-8L24-30L8-20Z', coat, 4)}<ellipse rx="28" ry="24" fill="${coat}"/>${stripes}${[-11, 11].map((eye) => `<ellipse cx="${eye}" cy="-2" rx="3.600" ry="4.800" fill="${HAIR}"/>${dot(eye - 1, -4, 1.3, '#FFFFFF')}`).join('')}${area('M-3 5H3L0 8.500Z', '#E86A7A')}${line('M0 9Q-4 14-8 10M0 9Q4 14 8 10', HAIR, 2.2)}${line('M-20 4L-33 1M-20 9L-32 12M20 4L33 1M20 9L32 12', '#FFFFFF', 1.8)}`,
  );
/**
 * Meant for the `stripes` of `cat`, so the coordinates count from the middle of the head and not
 * from the corner of the motif. The three strokes have to stay on the forehead, because nothing
 * clips them to the head. The middle one starts at -22 and its round end adds half the width,
 * 1.75, which gives -23.75, just inside the upper edge of the head at -24. A thicker or higher
 * stroke would stick out between the ears. The eyes start at -6.8, well below the strokes.
 */
const tabby = line('M0-22V-14M-8-21L-7-15M8-21L7-15', '#C9641E', 3.5);
/**
 * A plain string, since its place is fixed and takes no parameters. The sheet runs from y 18 to
 * 82, and the two rods are painted over its ends, so a picture on it has the space between y 24
 * and 76 and between x 22 and 78. Content has to come after the scroll in the string, or the sheet
 * hides it, as 'idiom' does with its landscape between y 30 and 70. The radius of 6 is half the
 * height of a rod, which makes the ends fully round.
 */
const scroll = `${box(22, 18, 56, 64, 4, WHITE)}${box(12, 12, 76, 12, 6, '#C98F58')}${box(12, 76, 76, 12, 6, '#C98F58')}`;
/**
 * Wraps `figure` with a fixed head and body, so that callers only give the pose. The head radius
 * of 19 against the usual 11, with a short body and thick limbs, makes the proportions of a small
 * child. The coat colours the legs too, like a one-piece suit. Arms and legs should start inside
 * the body, which spans x 42 to 58 and y 60 to 74 plus an outline of 4, because the body is
 * painted over them and hides the joints. `extra` is markup in the coordinates of the motif and
 * lies on top of everything, as with the heart on the belly in 'good-baby'.
 */
const baby = (coat, arms, legs, extra = '') =>
  `${figure({
    headAt: [50, 34],
    size: 19,
    body: [
      [43, 60],
      [57, 60],
      [58, 74],
      [42, 74],
    ],
    arms,
    legs,
    coat,
    trousers: coat,
    sleeve: 9,
    look: { hair: 'baby', mood: 'open' },
  })}${extra}`;
/**
 * A coin with a square in the middle. Here `size` is the radius in units, unlike the scale factor
 * that `petal`, `pin`, `cat` and `ingot` take under the same name. The square reaches 0.32 of the
 * radius to each side, so its corners are about 0.45 of the radius from the centre and stay well
 * inside the coin. With the radius 6 in 'wealth-god' the side is 3.84. The square is painted in
 * brown rather than cut out, so the hat behind the coin doesn't show through, and a different
 * `fill` leaves the square brown.
 */
const medal = (x, y, size, fill = GOLD) =>
  dot(x, y, size, fill) + box(x - size * 0.32, y - size * 0.32, size * 0.64, size * 0.64, 1, '#B97A1E');
/**
 * A curved hull with a pale dome, centred on `x`, with `size` as a factor. The dome is painted
 * second, because it reaches down to 4 while the upper edge of the hull dips only to about -1.5 in
 * the middle; in the other order the hull would cut off its lower part. The hull is 44 units wide.
 * At 0.85 the two in 'wealth-god' cover x 7.3 to 44.7 and 55.3 to 92.7, which leaves the golden
 * strip on the coat visible between them. A factor above about 1.09 would make the two overlap.
 */
const ingot = (x, y, size) =>
  at(
    x,
    y,
    size,
    `${area('M-22-6C-14 0 14 0 22-6C24 10 14 14 0 14S-24 10-22-6Z', GOLD)}<ellipse cy="-4" rx="10" ry="8" fill="#FFE9A8"/>`,
  );

/** A tone and a motif for every template. */
export const templates = {
  idiom: [
    'gold',
    `${scroll}${area('M28 70L42 46L52 60L60 50L72 70Z', '#6FB9A6')}${dot(62, 36, 6, RED)}${line('M32 32H44M32 39H40', HAIR, 3)}`,
  ],
  'folk-tale': [
    'violet',
    `${dot(66, 26, 17, GOLD)}${soft('M10 50Q32 48 50 26Q68 48 90 50L82 58H18Z', RED, 4)}${box(26, 58, 8, 30, 2, WHITE)}${box(66, 58, 8, 30, 2, WHITE)}${box(18, 84, 64, 8, 4, WHITE)}${dot(50, 69, 9, BRAND)}${line('M50 58V60M50 78V84', GOLD, 3)}`,
  ],
  biology: [
    'sea',
    `${area('M8 48C10 26 40 22 60 34C70 40 74 46 82 44C80 36 74 32 76 26C84 26 88 32 89 37C92 31 97 31 99 33C98 42 92 48 88 52C80 74 50 82 30 74C16 68 8 60 8 48Z', '#6FA8FF')}${area('M10 54C20 62 46 66 66 60C54 76 34 78 24 71C15 66 11 60 10 54Z', '#FFFFFF')}${dot(26, 46, 3.6, HAIR)}${line('M34 24C34 14 26 12 22 15M34 24C34 14 42 12 46 15', WHITE, 5)}${line('M18 88q8-6 16 0t16 0t16 0t16 0', TINT, 4)}`,
  ],
  'talk-show': [
    'rose',
    `${area('M50 0L92 90H8Z', '#FFFFFF', 'opacity=".16"')}<ellipse cx="50" cy="89" rx="34" ry="6" fill="#FFFFFF" opacity=".3"/>${line('M50 44V88M38 89H62', WHITE, 6)}${box(39, 14, 22, 34, 11, BRAND)}${line('M40 26H60M40 34H60', '#FFFFFF', 2.5)}${line('M22 30q-7 8 0 17M78 30q7 8 0 17', GOLD, 5)}`,
  ],
  'shop-visit': [
    'clay',
    `${box(16, 42, 68, 46, 6, WHITE)}${[0, 1, 2, 3].map((index) => area(`M${12 + index * 19} 18h19v24a9.500 9.500 0 0 1-19 0Z`, index % 2 ? '#FFFFFF' : RED)).join('')}${box(24, 58, 22, 30, 3, INK)}${box(54, 58, 22, 17, 3, '#7FD6F5')}${pin(76, 26, 1)}`,
  ],
  'baby-dance': [
    'sky',
    baby(
      '#FF8FB1',
      [
        [
          [44, 63],
          [28, 56],
          [22, 44],
        ],
        [
          [56, 63],
          [72, 56],
          [78, 44],
        ],
      ],
      [
        [
          [46, 74],
          [38, 90],
        ],
        [
          [54, 74],
          [64, 86],
        ],
      ],
      `${line('M86 18V32M86 18l8 3', GOLD, 4)}${dot(83, 33, 4, GOLD)}${line('M12 20V32', GOLD, 4)}${dot(9, 33, 4, GOLD)}`,
    ),
  ],
  'street-dance': [
    'violet',
    `${figure({
      headAt: [40, 22],
      body: [
        [38, 40],
        [52, 38],
        [56, 56],
        [44, 58],
      ],
      arms: [
        [
          [39, 42],
          [22, 50],
          [14, 36],
        ],
        [
          [52, 41],
          [70, 34],
          [84, 46],
        ],
      ],
      legs: [
        [
          [47, 58],
          [32, 70],
          [34, 90],
        ],
        [
          [54, 56],
          [74, 64],
          [86, 82],
        ],
      ],
      coat: '#3CCBFF',
      trousers: '#FFFFFF',
      shoes: RED,
      look: { hair: 'none' },
    })}${area('M27 18C28 6 52 6 53 18Z', RED)}${line('M26 19H60', RED, 5)}`,
  ],
  'taxi-dance': [
    'gold',
    `${box(30, 56, 66, 24, 9, GOLD)}${soft('M44 56L51 42H75L83 56Z', GOLD, 5)}${soft('M50 54L54 46H62V54ZM67 54V46H73L77 54Z', INK, 2)}${box(56, 33, 16, 7, 2, WHITE)}${dot(47, 81, 8, INK)}${dot(80, 81, 8, INK)}${dot(47, 81, 3.5, '#FFFFFF')}${dot(80, 81, 3.5, '#FFFFFF')}${figure(
      {
        headAt: [18, 32],
        size: 10,
        body: [
          [13, 48],
          [23, 48],
          [23, 62],
          [13, 62],
        ],
        arms: [
          [
            [23, 49],
            [33, 38],
            [36, 20],
          ],
          [
            [13, 49],
            [5, 60],
          ],
        ],
        legs: [
          [
            [15, 63],
            [12, 88],
          ],
          [
            [22, 63],
            [26, 88],
          ],
        ],
        coat: RED,
        look: { hair: 'bob', mood: 'open' },
      },
    )}`,
  ],
  elder: [
    'leaf',
    `${line('M80 18V92', '#C98F58', 6)}${dot(80, 14, 7, GOLD)}${area('M16 92C16 64 32 58 46 58S74 64 74 92Z', '#E08A3C')}${line('M46 60V90', '#B9602A', 3)}${head(46, 36, 20, { hair: 'none' })}${area('M26 30C28 10 64 10 66 30Z', RED)}${dot(46, 13, 5, GOLD)}${area('M31 44C36 50 56 50 61 44C62 66 54 80 46 86C38 80 30 66 31 44Z', '#FFFFFF')}${line('M32 33L41 36M60 33L51 36', '#FFFFFF', 4)}`,
  ],
  'wealth-god': [
    'rose',
    `${area('M14 92C14 66 30 60 50 60S86 66 86 92Z', RED)}${box(44, 62, 12, 30, 2, GOLD)}${head(50, 44, 19, { hair: 'none' })}${line('M12 27H88', HAIR, 6)}${soft('M34 28V14Q50 4 66 14V28Z', HAIR, 5)}${medal(50, 19, 6)}${line('M39 54Q44 50 50 54Q56 50 61 54M50 62V74', HAIR, 4)}${ingot(26, 82, 0.85)}${ingot(74, 82, 0.85)}`,
  ],
  'dangerous-dance': [
    'plum',
    `${figure({
      headAt: [62, 22],
      size: 10.5,
      body: [
        [54, 38],
        [66, 40],
        [58, 60],
        [46, 58],
      ],
      arms: [
        [
          [65, 41],
          [78, 50],
          [72, 64],
        ],
        [
          [54, 40],
          [38, 42],
          [26, 32],
        ],
      ],
      legs: [
        [
          [48, 60],
          [40, 76],
          [28, 90],
        ],
        [
          [56, 60],
          [52, 76],
          [44, 90],
        ],
      ],
      coat: '#FFFFFF',
      trousers: INK,
      look: { hair: 'short' },
    })}${area('M50 16Q52 2 62 5Q74 4 76 18Z', INK)}${line('M45 16L82 21', INK, 4.5)}${line('M52 14.500L75 17.500', '#FFFFFF', 2.5)}${spark(18, 20, 9)}${spark(84, 80, 12)}`,
  ],
  'good-baby': [
    'clay',
    baby(
      '#7BC96F',
      [
        [
          [44, 63],
          [34, 70],
          [44, 72],
        ],
        [
          [56, 63],
          [66, 70],
          [56, 72],
        ],
      ],
      [
        [
          [46, 76],
          [44, 90],
        ],
        [
          [54, 76],
          [56, 90],
        ],
      ],
      heart(50, 70, 10, RED) + heart(17, 46, 7, RED) + heart(84, 38, 9, RED),
    ),
  ],
  'lady-dance': [
    'rose',
    `${figure({
      headAt: [50, 20],
      size: 10,
      body: [
        [45, 36],
        [55, 36],
        [56, 50],
        [44, 50],
      ],
      arms: [
        [
          [45, 37],
          [30, 26],
          [36, 8],
        ],
        [
          [55, 37],
          [72, 42],
          [86, 30],
        ],
      ],
      legs: [
        [
          [47, 66],
          [46, 92],
        ],
        [
          [56, 66],
          [74, 84],
        ],
      ],
      coat: '#FF8FB1',
      trousers: SKIN,
      shoes: RED,
      sleeve: 6,
      look: { hair: 'long' },
    })}${area('M44 48H56C62 62 78 66 84 74C64 82 34 82 16 72C30 66 40 60 44 48Z', '#FF8FB1')}${line('M24 71Q48 79 74 72', '#FFFFFF', 3, 'opacity=".7"')}`,
  ],
  motion: [
    'sky',
    `<g opacity=".4" transform="translate(17 0)">${figure({
      headAt: [42, 20],
      body: [
        [37, 36],
        [48, 36],
        [49, 56],
        [37, 56],
      ],
      arms: [
        [
          [37, 38],
          [20, 32],
          [14, 14],
        ],
        [
          [48, 38],
          [62, 50],
          [76, 42],
        ],
      ],
      legs: [
        [
          [39, 58],
          [30, 90],
        ],
        [
          [47, 58],
          [62, 70],
          [56, 90],
        ],
      ],
      coat: '#FFFFFF',
      trousers: '#FFFFFF',
    })}</g><g transform="translate(-2 0)">${figure({
      headAt: [42, 20],
      body: [
        [37, 36],
        [48, 36],
        [49, 56],
        [37, 56],
      ],
      arms: [
        [
          [37, 38],
          [20, 32],
          [14, 14],
        ],
        [
          [48, 38],
          [62, 50],
          [76, 42],
        ],
      ],
      legs: [
        [
          [39, 58],
          [30, 90],
        ],
        [
          [47, 58],
          [62, 70],
          [56, 90],
        ],
      ],
      coat: '#FF8FB1',
      look: { hair: 'bun' },
    })}</g>`,
  ],

  'id-photo': [
    'sky',
    frame(
      `${box(18, 10, 64, 80, 0, '#5AA2F5')}${bust(50, 44, 14, INK, 90, { hair: 'short' })}${soft('M44 63L50 72L56 63Z', '#FFFFFF', 2)}`,
      'id-photo',
    ),
  ],
  'old-photo': [
    'gold',
    `${at(6, 16, 1, frame(`${box(0, 0, 90, 90, 0, '#BFA27A')}${bust(42, 42, 13, '#7A6244', 90, { hair: 'bun', skin: '#E2CBA4', hairColour: '#5A4630' })}`, 'old-photo', 4, 4, 76, 66), -6)}<clipPath id="new-half"><path d="M54 0L46 24L56 40L44 60L52 100H100V0Z"/></clipPath><g clip-path="url(#new-half)">${at(6, 16, 1, frame(`${box(0, 0, 90, 90, 0, '#8ED1F2')}${bust(42, 42, 13, RED, 90, { hair: 'bun' })}`, 'new-photo', 4, 4, 76, 66), -6)}</g>${spark(84, 20, 13)}`,
  ],
  'anime-filter': [
    'rose',
    frame(
      `${box(0, 0, 100, 100, 0, '#8FC9F7')}${area('M10 78L46 34L56 34L92 78Z', '#6A6FC9')}${area('M36 46L46 34H56L66 46L58 52L51 46L44 52Z', '#FFFFFF')}${area('M0 76Q50 62 100 76V100H0Z', '#6FC58C')}`,
      'anime-filter',
      10,
      14,
      80,
      72,
    ) +
      petal(22, 26, 1) +
      petal(80, 70, 1.2) +
      petal(74, 20, 0.7),
  ],
  outfit: [
    'leaf',
    `${line('M50 22V16a7 7 0 1 1 7-7M50 22L22 38H78Z', WHITE, 5)}${soft('M34 36L42 34Q50 42 58 34L66 36L82 50L72 60L67 56V88H33V56L28 60L18 50Z', BRAND, 5)}${line('M41 70H59', '#FFFFFF', 4)}`,
  ],
  hairstyle: [
    'plum',
    `${head(40, 50, 25, { hair: 'bob', hairColour: '#8A4B2F' })}${at(78, 42, 1, `${line('M-6-24L5 10M6-24L-5 10', WHITE, 6)}<circle cx="-8" cy="17" r="7.500" fill="none" stroke="url(#brand)" stroke-width="5"/><circle cx="8" cy="17" r="7.500" fill="none" stroke="url(#brand)" stroke-width="5"/>`, 12)}`,
  ],
  'city-map': [
    'sea',
    `${soft('M10 28L36 18V76L10 86Z', '#FFF3D6', 4)}${soft('M36 18L64 28V86L36 76Z', '#F2DFB4', 4)}${soft('M64 28L90 18V76L64 86Z', '#FFF3D6', 4)}${line('M16 70Q30 50 46 60T82 40', '#6FA8FF', 6)}${line('M20 42l8-6M74 66l8-4', '#7BC96F', 8)}${pin(52, 36, 1.4)}`,
  ],
  'street-photo': [
    'clay',
    `${bust(32, 44, 14, '#3CCBFF', 92, { hair: 'short' })}${bust(66, 47, 14, RED, 92, { hair: 'long', mood: 'open' })}${line('M6 28V16a8 8 0 0 1 8-8H26M74 8H86a8 8 0 0 1 8 8V28', WHITE, 6)}`,
  ],
  landmark: [
    'leaf',
    `${[
      [50, 20, 22],
      [50, 40, 32],
      [50, 60, 42],
    ]
      .map(
        ([x, y, half]) =>
          `${box(x - half * 0.56, y, half * 1.12, 18, 2, WHITE)}${area(`M${x - half} ${y + 4}Q${x - half * 0.5} ${y} ${x - half * 0.4} ${y - 9}H${x + half * 0.4}Q${x + half * 0.5} ${y} ${x + half} ${y + 4}Z`, RED)}`,
      )
      .join(
        '',
      )}${line('M50 4V12', GOLD, 4)}${box(16, 78, 68, 10, 4, WHITE)}${box(44, 64, 12, 15, 5, INK)}${pin(82, 30, 0.95)}`,
  ],
  'wide-angle': [
    'violet',
    `${dot(50, 50, 42, WHITE)}<clipPath id="wide-angle"><circle cx="50" cy="50" r="34"/></clipPath><g clip-path="url(#wide-angle)">${box(0, 0, 100, 100, 0, '#7FB8FF')}${dot(64, 32, 7, GOLD)}${area('M10 74Q50 50 90 74V100H10Z', '#4C8F6F')}${soft('M24 66L18 42L28 40L33 62ZM40 59V28H50V58ZM58 58L64 38L74 42L70 62Z', INK, 2)}</g>${line('M24 34Q32 22 44 18', '#FFFFFF', 4, 'opacity=".8"')}`,
  ],
  notes: [
    'rose',
    `${at(50, 50, 1, `${box(-30, -38, 60, 76, 9, '#FFE9A8')}${rows(-18, -18, [36, 36, 24], '#C9A15A', 12, 4.5)}${heart(10, 24, 10, RED)}`, -7)}${at(52, 12, 1, box(-13, -6, 26, 12, 2, '#FFFFFF', 'opacity=".7"'), -10)}`,
  ],

  'pop-up-book': [
    'sky',
    `${soft('M50 66C38 58 22 58 10 62V86C24 82 40 84 50 90Z', WHITE, 4)}${soft('M50 66C62 58 78 58 90 62V86C76 82 60 84 50 90Z', TINT, 4)}${area('M50 64C30 48 30 30 44 18C46 28 52 30 56 24C60 18 58 12 56 8C76 20 78 46 50 64Z', BRAND)}${dot(46, 42, 3.5, '#FFFFFF')}${spark(20, 34, 9, GOLD)}${spark(82, 44, 7, GOLD)}`,
  ],
  'pet-stall': [
    'gold',
    `${cat(50, 48, 0.85, '#F2F0FA')}${box(10, 66, 80, 24, 5, '#C98F58')}${dot(28, 64, 7, RED)}${dot(43, 64, 7, '#FF9A3C')}${dot(58, 64, 7, '#7BC96F')}${dot(73, 64, 7, RED)}${[0, 1, 2, 3].map((index) => area(`M${10 + index * 20} 6h20v10a10 10 0 0 1-20 0Z`, index % 2 ? '#FFFFFF' : RED)).join('')}${line('M13 20V66M87 20V66', '#C98F58', 4)}`,
  ],
  health: [
    'leaf',
    `${area('M22 44H72C72 72 62 84 47 84S22 72 22 44Z', WHITE)}${line('M73 50Q90 48 86 60Q82 70 68 68', WHITE, 6)}${area('M47 76C34 70 34 58 47 52C60 58 60 70 47 76Z', '#5DBB84')}${line('M34 34q-6-8 0-15M47 34q-6-8 0-15M60 34q-6-8 0-15', TINT, 5)}${line('M24 92H70', WHITE, 5)}`,
  ],
  scenery: [
    'sea',
    frame(
      `${box(0, 0, 100, 100, 0, '#FFC59E')}${dot(64, 36, 9, '#FFF4DA')}${area('M0 66L30 34L52 60L68 46L100 70V100H0Z', '#7A5BB5')}${box(0, 66, 100, 40, 0, '#4FA3C9')}${line('M30 74H50M52 81H76', '#FFFFFF', 3, 'opacity=".8"')}`,
      'scenery',
      8,
      14,
      84,
      72,
    ),
  ],
  'baby-working': [
    'gold',
    `${baby(
      '#5AA2F5',
      [
        [
          [44, 63],
          [30, 68],
          [22, 56],
        ],
        [
          [56, 63],
          [70, 70],
          [78, 62],
        ],
      ],
      [
        [
          [46, 76],
          [42, 91],
        ],
        [
          [54, 76],
          [58, 91],
        ],
      ],
    )}${area('M28 30C28 4 72 4 72 30Z', '#FFB52E')}${line('M24 30H76', '#FFB52E', 6)}${box(46, 9, 8, 18, 4, '#FFE0A0')}${line('M22 72V40', '#C98F58', 5)}${box(13, 32, 18, 11, 3, '#DAD4EC')}`,
  ],
  'orange-cat': ['clay', `${cat(50, 54, 1.25, '#FF9A3C', tabby)}`],
  'monkey-chef': [
    'leaf',
    `${dot(21, 56, 11, '#8A4B2F')}${dot(79, 56, 11, '#8A4B2F')}${dot(21, 56, 6, SKIN)}${dot(79, 56, 6, SKIN)}${dot(50, 58, 30, '#8A4B2F')}${area('M50 44C44 36 28 40 29 54C30 62 28 64 30 70C34 84 66 84 70 70C72 64 70 62 71 54C72 40 56 36 50 44Z', SKIN)}${dot(41, 56, 4, HAIR)}${dot(59, 56, 4, HAIR)}${line('M40 70Q50 78 60 70', '#B9533F', 4)}${dot(34, 18, 11, '#FFFFFF')}${dot(50, 13, 12, '#FFFFFF')}${dot(66, 18, 11, '#FFFFFF')}${box(31, 18, 38, 17, 4, '#FFFFFF')}${line('M33 31H67', '#DAD4EC', 3)}`,
  ],
  parenting: [
    'plum',
    `${area('M10 92C10 66 24 60 38 60S64 66 64 92Z', '#6FB9A6')}${line('M38 62L30 90M38 62L46 74', '#FFFFFF', 4)}${head(38, 38, 17, { hair: 'bun' })}${line('M28 16L48 12', GOLD, 4)}${area('M54 92C54 76 62 72 72 72S90 76 90 92Z', RED)}${head(72, 60, 13, { hair: 'baby', mood: 'open' })}${dot(62, 48, 4.5, HAIR)}${dot(82, 48, 4.5, HAIR)}`,
  ],
  summit: [
    'violet',
    `${soft('M8 86L44 30L58 52L68 40L92 86Z', WHITE, 6)}${soft('M30 52L44 30L57 51L50 58L43 50L37 57Z', TINT, 2)}${line('M44 30V6', '#FFFFFF', 5)}${soft('M46 8L72 14L46 22Z', BRAND, 4)}`,
  ],
  english: [
    'sky',
    `${at(32, 42, 1, `${box(-22, -28, 44, 56, 9, WHITE)}${line('M-10 14L0-14L10 14M-6 5H6', RED, 6)}`, -9)}${at(68, 56, 1, `${box(-22, -28, 44, 56, 9, BRAND)}${line('M-8-14V14M-8-14H2a7 7 0 0 1 0 14H-8M-8 0H4a7 7 0 0 1 0 14H-8', '#FFFFFF', 6)}`, 8)}`,
  ],
  pointing: [
    'rose',
    `${cat(38, 62, 1, '#DAD4EC')}${line('M80 90V40', '#DAD4EC', 22)}${line('M71 34V28M80 32V22M89 34V28', '#DAD4EC', 9)}${dot(80, 46, 6, '#FF8FB1')}${[71, 80, 89].map((x) => dot(x, x === 80 ? 24 : 30, 2.5, '#FF8FB1')).join('')}`,
  ],
  poetry: [
    'leaf',
    `${dot(62, 32, 20, GOLD)}${area('M6 88Q30 62 52 76T96 72V92H6Z', '#5D7FA8')}${line('M18 6Q34 30 26 62M18 6Q12 30 16 50M20 8Q46 20 44 48', '#9BE3B7', 4.5)}${at(72, 62, 1, `${line('M16-30L-4 6', '#C98F58', 7)}${area('M-9 2L0 8C-2 18-10 20-15 22C-15 14-14 6-9 2Z', HAIR)}`)}`,
  ],
  people: [
    'sky',
    frame(
      `${box(0, 0, 100, 100, 0, '#B9A9FF')}${bust(50, 46, 15, RED, 100, { hair: 'long' })}`,
      'people',
      12,
      8,
      76,
      84,
    ) +
      dot(78, 78, 15, BRAND) +
      play(78, 78, 11, '#FFFFFF'),
  ],
  stickman: [
    'gold',
    `${`<circle cx="50" cy="20" r="12" fill="none" stroke="#FFFFFF" stroke-width="7"/>`}${line('M50 32V60M50 60L32 88M50 60L70 86M50 42L26 32M50 42L76 52L84 36', '#FFFFFF', 7)}${spark(20, 66, 9)}`,
  ],
  animal: [
    'clay',
    `${[
      [24, 42, 9, 12],
      [41, 25, 9, 13],
      [62, 25, 9, 13],
      [78, 42, 9, 12],
    ]
      .map(([x, y, rx, ry]) => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#white)"/>`)
      .join('')}${area('M51 46C66 46 78 64 76 76C74 88 60 84 51 84S28 88 26 76C24 64 36 46 51 46Z', BRAND)}`,
  ],
  slime: [
    'leaf',
    `${area('M50 12C58 30 86 42 86 68C86 84 72 88 50 88S14 84 14 68C14 42 42 30 50 12Z', BRAND)}${dot(38, 60, 5, '#FFFFFF')}${dot(62, 60, 5, '#FFFFFF')}${line('M41 72Q50 80 59 72', '#FFFFFF', 4.5)}${line('M30 50Q36 40 44 36', '#FFFFFF', 5, 'opacity=".6"')}`,
  ],
};
