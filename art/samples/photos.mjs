/*
 * Holds still pictures as SVG markup, together with the parts that videos reuse. `createPhoto`
 * wraps the markup in an element of the given width and height, so coordinates are pixels of the
 * photo. Elements are painted in the order of the markup, so backgrounds come first and details
 * last. The cake is split into table and cake, and the lake is a function of time, because
 * photoVideos.mjs animates both. Pictures may share gradient ids such as "wall" only because each
 * one is rendered as a separate document.
 */
import { glow, gradient, ridge, wave } from './drawing.mjs';

/**
 * A flat ellipse, eight times as wide as high: a radius of 330 gives a height radius of 41.25. It
 * has to come before the object that stands on it.
 */
const shadow = (x, y, radius) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${radius / 8}" fill="#B9B6C9" opacity=".55"/>`;

/**
 * The handle is drawn before the body, which covers its ends. Both upper ellipses are centred at
 * 535, the middle of the body's edge from 270 to 800. The inner one is smaller and 8 lower, which
 * leaves a rim that looks thicker at the back.
 */
const cup = {
  file: 'cup.jpg',
  filename: '青瓷杯.jpg',
  album: '相机',
  width: 1080,
  height: 1080,
  svg: `<defs>${gradient('glaze', ['#BFE8DA', '#6FB9A6'], 'x1="0" y1="0" x2="1" y2="1"')}</defs><rect width="1080" height="1080" fill="#F6F5FA"/>
    ${shadow(540, 860, 330)}<path d="M760 440Q930 430 910 570Q890 690 730 690" fill="none" stroke="#7CC3B0" stroke-width="54" stroke-linecap="round"/>
    <path d="M270 360H800Q800 760 660 850H410Q270 760 270 360Z" fill="url(#glaze)"/><ellipse cx="535" cy="360" rx="265" ry="62" fill="#DDF5EC"/><ellipse cx="535" cy="368" rx="228" ry="44" fill="#B7723D"/>
    <path d="M330 470Q340 660 420 760" stroke="#F1FFFA" stroke-width="30" stroke-linecap="round" fill="none" opacity=".8"/>
    <path d="M560 640Q620 520 700 520Q700 640 560 640ZM560 640Q520 570 470 560Q470 640 560 640Z" fill="#4C9786" opacity=".6"/>`,
};

/**
 * The handle ends at 420, below the bag's upper edge at 400, so the cloth hides its ends. The dark
 * band widens from 230 to 224 on the left because it follows the slanted side, which reaches 190
 * near the bottom.
 */
const bag = {
  file: 'bag.jpg',
  filename: '帆布包.jpg',
  album: '相机',
  width: 1080,
  height: 1080,
  svg: `<defs>${gradient('cloth', ['#FFE9C7', '#E8BE86'], 'x1="0" y1="0" x2="1" y2="1"')}</defs><rect width="1080" height="1080" fill="#FFFFFF"/>
    ${shadow(540, 920, 360)}<path d="M380 420Q380 180 540 180Q700 180 700 420" fill="none" stroke="#A8643C" stroke-width="36" stroke-linecap="round"/>
    <path d="M230 400H850L890 880Q890 920 850 920H230Q190 920 190 880Z" fill="url(#cloth)"/><path d="M230 400H850L856 470H224Z" fill="#C98F58"/>
    <path d="M420 700Q420 600 500 600Q540 600 540 650Q540 600 580 600Q660 600 660 700Q660 780 540 840Q420 780 420 700Z" fill="#F4577A"/><path d="M462 690Q462 640 500 636" stroke="#FFC3CF" stroke-width="20" stroke-linecap="round" fill="none"/>`,
};

/** Separate from the cake, because a video cuts the cake. */
export const table = `<defs>${gradient('wall', ['#FBC7D4', '#9796F0'])}</defs><rect width="1080" height="1440" fill="url(#wall)"/><path d="M0 0H460L200 1440H0Z" fill="#fff" opacity=".14"/>
    <ellipse cx="540" cy="1140" rx="440" ry="70" fill="#fff"/><ellipse cx="540" cy="1126" rx="400" ry="52" fill="#E4E0F5"/>`;
/**
 * Contains no ids, so a video can draw it twice in one image. The cream covers the upper edge of
 * the cake, and the three strawberries lie on top, all drawn from offsets to their own x. The
 * video cuts at 640, between the second and the third strawberry; moving them could put the cut
 * through one.
 */
export const strawberryCake = `<rect x="230" y="760" width="620" height="350" rx="40" fill="#FFE7B8"/><rect x="230" y="900" width="620" height="60" fill="#F4577A"/>
    <path d="M210 780Q210 690 300 690H780Q870 690 870 780Q870 850 820 850Q780 850 770 810Q750 880 700 880Q650 880 640 820Q610 860 560 860Q510 860 490 810Q470 900 410 900Q360 900 350 830Q320 860 280 856Q210 850 210 780Z" fill="#FFFDFB"/>
    ${[360, 540, 720].map((x) => `<path d="M${x} 700Q${x - 90} 620 ${x - 66} 560Q${x} 500 ${x + 66} 560Q${x + 90} 620 ${x} 700Z" fill="#EE3B5B"/><path d="M${x - 46} 552Q${x} 500 ${x + 46} 552L${x} 572Z" fill="#4FAE6B"/><path d="M${x - 40} 600l4 12M${x} 620l0 12M${x + 36} 596l-4 12" stroke="#FFD9A0" stroke-width="9" stroke-linecap="round"/>`).join('')}`;

/**
 * The table must come first, because its wall fills the whole picture. `drawCakeCutting` relies on
 * the same 1080 by 1440 coordinates.
 */
const cake = {
  file: 'cake.jpg',
  filename: '草莓蛋糕.jpg',
  album: '下载',
  width: 1080,
  height: 1440,
  svg: table + strawberryCake,
};

/**
 * The order builds the depth: hair behind the head, coat, neck, collar, face, and then the hair
 * over the forehead. Eyes and cheeks follow the face, since it would cover them. The highlights
 * sit 8 to the left of and 12 above the centre of each eye, which matches the light from the upper
 * left.
 */
const portrait = {
  file: 'portrait.jpg',
  filename: '小满.jpg',
  album: '相机',
  width: 1080,
  height: 1440,
  svg: `<defs>${gradient('wall', ['#CDE9F6', '#F3E3F7'])}${gradient('coat', ['#7B5CFF', '#4A32C8'], 'x1="0" y1="0" x2="1" y2="1"')}</defs><rect width="1080" height="1440" fill="url(#wall)"/>
    <path d="M290 640Q250 260 540 250Q830 260 790 640L820 960Q540 1040 260 960Z" fill="#33233F"/>
    <path d="M130 1440Q130 1110 400 1050H680Q950 1110 950 1440Z" fill="url(#coat)"/><path d="M450 900H630V1060Q540 1150 450 1060Z" fill="#EDBBA0"/>
    <path d="M400 1050L540 1210L680 1050L640 1030L540 1130L440 1030Z" fill="#fff"/>
    <ellipse cx="540" cy="660" rx="206" ry="262" fill="#FAD4BE"/><path d="M330 640Q330 360 560 366Q752 376 752 640Q700 520 560 500Q420 520 330 640Z" fill="#33233F"/>
    <path d="M408 600q46 -26 90 -4M584 596q46 -22 90 4" stroke="#33233F" stroke-width="15" stroke-linecap="round" fill="none"/>
    ${[452, 630].map((x) => `<ellipse cx="${x}" cy="664" rx="24" ry="30" fill="#33233F"/><circle cx="${x - 8}" cy="652" r="9" fill="#fff"/>`).join('')}
    <path d="M540 690q-18 44 6 56" stroke="#E0A388" stroke-width="12" stroke-linecap="round" fill="none"/><path d="M470 812Q540 862 612 812Q540 834 470 812Z" fill="#E0566E" stroke="#E0566E" stroke-width="12" stroke-linejoin="round"/>
    <circle cx="410" cy="748" r="36" fill="#F79C9C" opacity=".4"/><circle cx="674" cy="748" r="36" fill="#F79C9C" opacity=".4"/>`,
};

/** In a video the water glitters and the boat sails. */
export const drawLake = (
  seconds = 0,
) => `<defs>${gradient('sky', ['#4A3AA8', '#F58BB0', '#FFD9A8'])}${gradient('water', ['#F7A8B4', '#43348F'])}${glow('sun', '#FFF0C9')}</defs><rect width="1440" height="1080" fill="url(#sky)"/>
    <circle cx="460" cy="520" r="260" fill="url(#sun)"/><circle cx="460" cy="520" r="74" fill="#FFF4DA"/>
    <path d="${ridge({ width: 1440, height: 640, top: 540, rise: 120, length: 170, seed: 2 })}" fill="#7A5BB5"/><path d="${ridge({ width: 1440, height: 640, top: 610, rise: 50, length: 130, seed: 4 })}" fill="#4C3A8C"/>
    <rect y="640" width="1440" height="440" fill="url(#water)"/>${[0, 1, 2, 3, 4].map((index) => `<path d="M${390 - index * 26 + wave(seconds, 3 + index) * 30} ${680 + index * 56}h${140 + index * 52 + wave(seconds, 2 + index) * 40}" stroke="#FFF0C9" stroke-width="14" stroke-linecap="round" opacity="${0.8 - index * 0.14}"/>`).join('')}
    <g transform="translate(${-seconds * 34} ${wave(seconds, 3) * 10})"><path d="M900 800H1210Q1170 870 1100 870H1000Q930 870 900 800Z" fill="#2A1F57"/><path d="M1050 800V600" stroke="#2A1F57" stroke-width="12" stroke-linecap="round"/><path d="M1040 620Q920 700 930 780H1040Z" fill="#F9F2FF"/><path d="M1062 600Q1190 690 1180 780H1062Z" fill="#D9C8F5"/></g>`;

/**
 * At 0 seconds every wave is 0, so the photo shows the boat and the reflections at their starting
 * positions. In the video the boat moves 34 units to the left per second, about 204 in six
 * seconds. The reflections grow longer and fainter towards the viewer: the first is 140 long with
 * opacity 0.8, the fifth 348 with 0.24. Their periods differ, so they do not move in step. The
 * hills end at 640, exactly where the water begins.
 */
const lake = {
  file: 'lake.jpg',
  filename: '湖边傍晚.jpg',
  album: '相机',
  width: 1440,
  height: 1080,
  svg: drawLake(),
};

/**
 * make.mjs creates the files in this order and lists them in index.json in the same order.
 */
export const photos = [lake, portrait, cup, bag, cake];
