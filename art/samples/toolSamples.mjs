/** Samples that tools show and play: voices, music, art styles, backgrounds of texts, covers and comparisons. */

import { albumVideos } from './albumVideos.mjs';
import { renderTune } from './audio.mjs';
import { gradient, ridge } from './drawing.mjs';

/** Id and name of each voice, then its variant, pitch and speed in espeak-ng. */
const VOICES = [
  ['BV437_streaming', '解说小帅', 'm3', 52, 190],
  ['BV705_streaming', '炀炀', 'm7', 66, 175],
  ['BV701_streaming', '擎苍', 'm1', 18, 140],
  ['BV056_streaming', '阳光男声', 'm2', 62, 180],
  ['BV033_streaming', '温柔小哥', 'm6', 40, 150],
  ['BV102_streaming', '儒雅青年', 'm4', 38, 155],
  ['BV002_streaming', '通用男声', 'm1', 45, 165],
  ['BV119_streaming', '通用赘婿', 'm5', 55, 170],
  ['BV005_streaming', '活泼女声', 'f3', 80, 190],
  ['BV700_streaming', '灿灿', 'f2', 66, 170],
  ['BV007_streaming', '亲切女声', 'f4', 55, 160],
  ['BV115_streaming', '古风少御', 'f1', 42, 140],
  ['BV034_streaming', '知性姐姐', 'f5', 48, 155],
  ['BV001_streaming', '通用女声', 'f2', 56, 165],
  ['BV113_streaming', '甜宠少御', 'f3', 70, 150],
  ['S_hCUEQzoB1', '青梧女声', 'f4', 62, 170],
  ['S_hy09IQ7B1', '青梧男声', 'm3', 44, 170],
];
export const voices = VOICES.map(([id, name, variant, pitch, speed]) => ({
  file: `voices/${id}.mp3`,
  text: `你好，我是${name}。你的故事，让我来讲。`,
  args: ['-v', `cmn+${variant}`, '-p', pitch, '-s', speed],
}));

const MOODS = {
  triumph: [0, 7, 12, 7, 16, 12, 19, 12],
  sad: [12, 10, 7, 3, 5, 3, 0, -2],
  sweet: [4, 7, 11, 14, 11, 7, 9, 7],
  suspense: [0, 1, 0, 6, 0, 1, -2, -1],
  ancient: [0, 2, 4, 7, 9, 7, 4, 2],
  calm: [0, 7, 4, 7, 2, 5, 4, 0],
};
export const toolAudio = Object.entries(MOODS).map(([mood, notes]) => ({
  file: `music/${mood}.mp3`,
  seconds: 8,
  sampleRate: 22050,
  notes,
  render: renderTune,
}));

/** A portrait in every art style. */
export const STYLES = {
  general: { sky: ['#FFD9A8', '#F58BB0'], hair: '#33233F', skin: '#FAD4BE', coat: '#7B5CFF', line: 0 },
  city: { sky: ['#7CC4F5', '#E3F4FF'], hair: '#4A3328', skin: '#F6CDB4', coat: '#2C3FA8', line: 0, backdrop: 'towers' },
  novel: { sky: ['#FBC7D4', '#9796F0'], hair: '#F4577A', skin: '#FFE6DA', coat: '#FFFFFF', line: 5, eyes: 1.35 },
  horror: { sky: ['#0F0B26', '#3A1630'], hair: '#0B0714', skin: '#B9BFD0', coat: '#4A0F1E', line: 0, backdrop: 'moon' },
  immortal: {
    sky: ['#BFE8DA', '#F6FFF9'],
    hair: '#1F2A37',
    skin: '#FBE3D0',
    coat: '#DDF5EC',
    line: 0,
    backdrop: 'hills',
  },
  cyber: {
    sky: ['#1B0B3A', '#F533FE'],
    hair: '#3CEBFF',
    skin: '#D9B8E8',
    coat: '#241B40',
    line: 0,
    backdrop: 'towers',
  },
  cartoon: { sky: ['#FFE35C', '#FFB52E'], hair: '#D9542B', skin: '#FFD2A6', coat: '#2BC4D8', line: 9, eyes: 1.5 },
};
const BACKDROPS = {
  towers: [20, 86, 330, 396]
    .map(
      (x, index) => `<rect x="${x}" y="${110 + (index % 3) * 40}" width="60" height="370" fill="#fff" opacity=".28"/>`,
    )
    .join(''),
  moon: '<circle cx="370" cy="100" r="58" fill="#F3E9D0"/>',
  hills: `<path d="${ridge({ width: 480, height: 480, top: 260, rise: 80, length: 70, seed: 2 })}" fill="#6FB9A6" opacity=".5"/>`,
};
export function drawStyle({ sky, hair, skin, coat, line, eyes = 1, backdrop }) {
  const outline = line ? `stroke="#2A1B33" stroke-width="${line}" stroke-linejoin="round"` : '';
  const eye = (x) =>
    `<ellipse cx="${x}" cy="250" rx="${11 * eyes}" ry="${14 * eyes}" fill="#2A1B33"/><circle cx="${x - 4 * eyes}" cy="${244}" r="${4 * eyes}" fill="#fff"/>`;
  return `<defs>${gradient('sky', sky)}</defs><rect width="480" height="480" fill="url(#sky)"/>${BACKDROPS[backdrop] ?? ''}
    <path d="M130 240Q110 90 240 84Q370 90 350 240L366 380Q240 420 114 380Z" fill="${hair}" ${outline}/>
    <path d="M60 480Q66 390 190 372H290Q414 390 420 480Z" fill="${coat}" ${outline}/><path d="M206 320H274V380Q240 414 206 380Z" fill="${skin}"/>
    <ellipse cx="240" cy="246" rx="88" ry="104" fill="${skin}" ${outline}/><path d="M150 236Q152 120 248 124Q330 128 330 236Q300 186 246 180Q190 190 150 236Z" fill="${hair}"/>
    ${eye(204)}${eye(276)}<path d="M220 302Q240 316 262 302" fill="none" stroke="#C9506A" stroke-width="7" stroke-linecap="round"/>`;
}

/** Backgrounds of rolling texts, without details in the middle. */
const PAGES = {
  night: ['#1B1636', '#4B3F7C', '#8B66FF'],
  paper: ['#FBF3DF', '#F1E0BB', '#C98F58'],
  bamboo: ['#F2F8E6', '#D6E8BE', '#5E9A55'],
  peach: ['#FFF1EC', '#FBD3CD', '#E7687C'],
  mist: ['#EFF6F9', '#CFE2EA', '#5A93AE'],
  silk: ['#FFF7E0', '#F6DDA0', '#C79A2E'],
};
const drawPage = ([top, bottom, ink]) => `<defs>${gradient('page', [top, bottom])}</defs>
  <rect width="540" height="960" fill="url(#page)"/>
  <path d="${ridge({ width: 540, height: 960, top: 850, rise: 50, length: 90, seed: 1 })}" fill="${ink}" opacity=".22"/>
  <path d="${ridge({ width: 540, height: 960, top: 900, rise: 34, length: 70, seed: 3 })}" fill="${ink}" opacity=".32"/>
  <circle cx="420" cy="120" r="54" fill="${ink}" opacity=".2"/>
  <rect x="22" y="22" width="496" height="916" rx="28" fill="none" stroke="${ink}" stroke-width="3" opacity=".35"/>`;

const bubble = (
  x,
  y,
  width,
  fill,
  tail,
) => `<rect x="${x}" y="${y}" width="${width}" height="84" rx="30" fill="${fill}"/>
  <path d="M${tail} ${y + 62}l${tail < 240 ? -22 : 22} 30l${tail < 240 ? 44 : -44} -12z" fill="${fill}"/>`;
const textLines = (ink, widths) =>
  widths
    .map((width, row) => `<rect x="96" y="${96 + row * 52}" width="${width}" height="18" rx="9" fill="${ink}"/>`)
    .join('');
/** Covers of the videos that tools create from novels. */
const COVERS = {
  chat: `<defs>${gradient('chat', ['#5D5280', '#1C182B'])}</defs><rect width="480" height="480" fill="url(#chat)"/>
    ${bubble(56, 92, 250, '#F4F1FB', 90)}${bubble(170, 206, 254, '#8B66FF', 390)}${bubble(56, 320, 200, '#F4F1FB', 90)}`,
  rolling: `<svg width="480" height="480" viewBox="0 240 540 540">${drawPage(PAGES.paper)}</svg>
    ${textLines('#432F0E', [288, 250, 288, 196, 288, 230])}`,
  feeding: `<defs>${gradient('feeding', ['#FBC7D4', '#7B5CFF'])}</defs><rect width="480" height="480" fill="url(#feeding)"/>
    <path d="M0 330Q120 250 240 330T480 330V480H0Z" fill="#3CEBFF" opacity=".55"/><path d="M0 380Q120 310 240 380T480 380V480H0Z" fill="#F533FE" opacity=".45"/>
    <circle cx="240" cy="210" r="86" fill="#fff" opacity=".92"/><path d="M214 166V254L290 210Z" fill="#5436FE" stroke="#5436FE" stroke-width="14" stroke-linejoin="round"/>`,
};

export const toolPhotos = [
  ...Object.entries(STYLES).map(([name, style]) => ({
    file: `styles/${name}.jpg`,
    width: 480,
    height: 480,
    svg: drawStyle(style),
  })),
  ...Object.entries(PAGES).map(([page, colours]) => ({
    file: `pages/${page}.jpg`,
    width: 540,
    height: 960,
    svg: drawPage(colours),
  })),
  ...Object.entries(COVERS).map(([tool, svg]) => ({ file: `covers/${tool}.jpg`, width: 480, height: 480, svg })),
];

const lane = albumVideos.find(({ file }) => file === 'lane.mp4');
const cleanLane = { ...lane, lines: [] };
const drawLane = (seconds) => lane.draw(seconds);
const drawCleanLane = (seconds) => cleanLane.draw(seconds);
const watermark = (text, x, y, size) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-weight="700" font-size="${size}" fill="#fff" opacity=".75">${text}</text>`;
const watermarks = [0, 1, 2, 3, 4]
  .map((row) => watermark('青梧映帧', 270 + (row % 2) * 190, 150 + row * 80, 34))
  .join('');

/** Image in the package → a frame before and after the tool. */
const COMPARISONS = {
  subTitle_srt: [
    drawLane,
    (seconds) => `${drawCleanLane(seconds)}<rect x="290" y="438" width="380" height="52" rx="10" fill="#6F659A"/>`,
  ],
  subTitle: [drawLane, drawCleanLane],
  subTitle9: [
    (seconds) => drawCleanLane(seconds) + watermark('@搬运工', 300 + seconds * 26, 90 + seconds * 20, 44),
    drawCleanLane,
  ],
  subTitle11: [drawCleanLane, (seconds) => drawCleanLane(seconds) + watermarks],
};

const label = (text, x, y) =>
  `<rect x="${x}" y="${y}" width="104" height="42" rx="21" fill="#121212" opacity=".72"/><text x="${x + 52}" y="${y + 29}" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="22" fill="#fff">${text}</text>`;
const part = (content, x, y, width, height) =>
  `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="240 0 480 540" preserveAspectRatio="xMidYMid slice">${content}</svg>`;

/** Side by side in the image, one above the other in the video, which fills the phone. */
const drawImage = ([before, after]) => `${part(before(4.6), 0, 0, 353, 400)}${part(after(4.6), 357, 0, 353, 400)}
  <rect x="353" width="4" height="400" fill="#fff"/>${label('处理前', 16, 16)}${label('处理后', 373, 16)}`;
const drawFrame = (
  [before, after],
  seconds,
) => `${part(before(seconds), 0, 0, 540, 478)}${part(after(seconds), 0, 482, 540, 478)}
  <rect y="478" width="540" height="4" fill="#fff"/>${label('处理前', 20, 20)}${label('处理后', 20, 502)}`;

export const comparisonImages = Object.entries(COMPARISONS).map(([name, sides]) => ({
  file: `${name}.jpg`,
  width: 710,
  height: 400,
  svg: drawImage(sides),
}));

const comparisonVideos = Object.entries(COMPARISONS).map(([name, sides]) => ({
  file: `comparisons/${name}.mp4`,
  width: 540,
  height: 960,
  seconds: 4,
  frameRate: 12,
  notes: lane.notes,
  // Skips the first second, which has no subtitle.
  draw: (seconds) => drawFrame(sides, seconds + 1),
}));

/** Videos of the album without their subtitles: the results of the tool that removes them. */
const cleanVideos = albumVideos
  .filter(({ lines }) => lines.length > 0)
  .map((video) => ({ ...video, file: `clean/${video.file}`, crf: 35, lines: [] }));

export const toolVideos = [...comparisonVideos, ...cleanVideos];
