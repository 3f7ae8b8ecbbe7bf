import type { Call } from './api.ts';
import { getSampleUrl } from './samples.ts';

export const CHINESE = { lang_code: 'zh-CN', lang_name: '中文' };
export const ENGLISH = { lang_code: 'en-US', lang_name: '英语' };
export const THAI = { lang_code: 'th-TH', lang_name: '泰语' };

// Subsets of Noto CJK (SIL Open Font License) with Latin letters and the characters of these labels.
const FONTS = { 'HeiTi-Bold': '粗黑体', SongTi: '标准宋体', 'SongTi-Bold': '粗宋体' };

export const listFonts = (call: Call) =>
  Object.entries(FONTS).map(([font_family, font_label]) => ({
    font_family,
    font_label,
    font_url: getSampleUrl(call, `fonts/${font_family}.otf`),
  }));

const VOICES = {
  男声: {
    BV437_streaming: '解说小帅',
    BV705_streaming: '炀炀',
    BV701_streaming: '擎苍',
    BV056_streaming: '阳光男声',
    BV033_streaming: '温柔小哥',
    BV102_streaming: '儒雅青年',
    BV002_streaming: '通用男声',
    BV119_streaming: '通用赘婿',
  },
  女声: {
    BV700_streaming: '灿灿',
    BV005_streaming: '活泼女声',
    BV007_streaming: '亲切女声',
    BV115_streaming: '古风少御',
    BV034_streaming: '知性姐姐-双语',
    BV001_streaming: '通用女声',
    BV113_streaming: '甜宠少御',
  },
};

export const listVoices = (call: Call) =>
  Object.entries(VOICES).map(([label_name, voices]) => ({
    label_name,
    list: Object.entries(voices).map(([voice_id, voice_name]) => ({
      voice_id,
      voice_name,
      audio_link: getSampleUrl(call, `tools/voices/${voice_id}.mp3`),
      voice_emotion: '',
    })),
  }));

/** Tracks of the same mood share one file. */
const MUSIC = {
  跌宕起伏: 'triumph',
  豪门虐恋: 'sad',
  复仇剧情: 'triumph',
  煽情悠远: 'sad',
  情感故事: 'sad',
  甜宠爱情: 'sweet',
  紧张气氛: 'suspense',
  悬疑紧张: 'suspense',
  恐怖悬疑氛围: 'suspense',
  激情高燃: 'triumph',
  古装穿越: 'ancient',
  战斗澎湃: 'triumph',
  悲壮热血: 'triumph',
  娓娓道来: 'calm',
  治愈系: 'calm',
  恐怖气氛: 'suspense',
  舒缓悠长: 'calm',
  激情嘹亮: 'triumph',
  激情澎湃: 'triumph',
};

export const listMusic = (call: Call) => [
  // Has no preview, as it is composed for each video.
  { music_name: 'AI智能配乐', audio_link: '', use_ai: true },
  ...Object.entries(MUSIC).map(([music_name, file]) => ({
    music_name,
    audio_link: getSampleUrl(call, `tools/music/${file}.mp3`),
    use_ai: false,
  })),
];
