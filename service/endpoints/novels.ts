import { type Api, ApiError, type Call } from '../api.ts';
import { getOptionalFields } from '../optionalFields.ts';
import { getSampleUrl } from '../samples.ts';
import { listMusic } from '../toolOptions.ts';
import { COMICS } from './feedSamples.ts';

/** Follows the plot of every novel. */
const CHAPTER = `夜里起了风，灯火一盏一盏灭下去，只有一扇窗还亮着。
“你真的想好了？”门外有人问。
屋里的人没有回答。桌上摊着一张旧地图，墨迹被雨水洇开，只剩最后一段路还看得清楚。那段路从城南的石桥开始，穿过三条巷子，停在一口早就干了的井边。
“想好了。”过了很久，门才打开，“十年前欠下的，总要有人去还。”
问话的人叹了口气，把伞递过来：“雨大，路滑。桥头的守夜人认得你，别走大路。”
两个人一前一后走进雨里。青石板上全是水，每一步都踩碎一片灯影。走到桥头，守夜人正提着灯笼打盹，听见脚步声，只抬了抬眼皮，又闭上了。
“他放我们过去？”
“他在等的也是这一天。”
巷子越走越窄，墙头的猫叫了一声，跳进黑暗里。井就在尽头，井沿上压着一块石板，石板上刻着两个字，被青苔盖去了一半。
来人蹲下身，一点一点把青苔抹掉。看清那两个字的时候，手停在了半空。
那是自己的名字。
“原来如此。”身后的声音忽然变得陌生，“你终于想起来了。”
雨停了。云散开一道缝，月光落在井底。那口干了十年的井里，不知什么时候，又有了水。水面上映出来的，不是一个人的脸，而是一座从来没有人见过的城。城门慢慢打开，里面传来一阵笑声，熟悉得让人想哭。
“走吧。”那个声音说，“他们都在等你回家。”`;

function getNovel({ query }: Call) {
  const comic = COMICS[(Number(query.novel_id) - 1) % COMICS.length];
  if (!comic) throw new ApiError('小说不存在');
  return { novel_comic: `${comic.title}\n\n${comic.plot}\n\n${CHAPTER}` };
}

const INK = '#432F0E';
const THEME_COLOURS = { night: '#FFFFFF', paper: INK, bamboo: INK, peach: INK, mist: INK, silk: INK };

/** Settings of the novel tools in the home's configuration. */
export const getNovelToolSettings = (call: Call) => ({
  ai_novel_rolling_char_limit: '6000',
  ai_novel_comic_char_limit: '6000',
  ai_novel_feed_char_limit: '3000',
  ai_novel_graphic_char_limit: '9000',
  show_novel_feed_deduplication: true,
  show_novel_feed_watermark: true,
  novel_feed_video_style_list: [
    { name: '解压切割', video_style: 'cutting' },
    { name: '美食制作', video_style: 'cooking' },
    { name: '治愈风景', video_style: 'scenery' },
  ],
  tweet_novel_config: {
    bg_music_list: listMusic(call)
      .filter(({ audio_link }) => audio_link)
      .map(({ music_name, audio_link }) => ({ music_name, music_url: audio_link })),
    scroll_theme_list: Object.entries(THEME_COLOURS).map(([theme, color], index) => ({
      theme_bg: getSampleUrl(call, `tools/pages/${theme}.jpg`),
      theme_text_color: color,
      ...getOptionalFields(index, {
        theme_pre_bg: getSampleUrl(call, `tools/pages/${theme}.jpg`),
        theme_text_color_hex: color,
      }),
    })),
  },
});

export function registerNovels(api: Api) {
  api.get('/api/task/ai/novel/comic/detail', getNovel);
}
