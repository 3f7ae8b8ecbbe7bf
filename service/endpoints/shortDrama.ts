import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Api, Call } from '../api.ts';
import { getDramaVideoUrl, getHomeImageUrl } from './feedMedia.ts';
import { COMICS } from './feedSamples.ts';

const EXAMPLES_PER_TAB = 5;

const COMIC_STYLES = {
  逆袭: '少年被逐出师门，在山脚扫了三年落叶。那天魔兽破阵，他抬起扫帚，满山落叶化作剑雨。',
  甜宠: '樱花落满站台，她撞进转学生怀里，书包里掉出一封十年前写给她的信。',
  悬疑: '旧城区又下雨了，侦探推开没有门牌的店门，柜台后的人长着和他一样的脸。',
};
const REAL_STYLES = {
  都市: '外卖员把餐送进会议室，主位空着，所有人起身：“董事长，您终于来了。”',
  家庭: '除夕夜，母亲多摆了一副碗筷。门铃响起，离家七年的儿子站在雪里。',
  职场: '实习生被当众撕掉方案，她笑着插上优盘，大屏上是甲方刚签好的合同。',
  古装: '大婚当夜，她掀开盖头，坐在对面的却是三年前死在她剑下的将军。',
};

const HOT_POINTS = ['全程高能', '笑中带泪'];

const listExamples = (call: Call, startIndex: number) =>
  COMICS.slice(startIndex, startIndex + EXAMPLES_PER_TAB).map(({ title, picture: file, plot }, index) => ({
    id: startIndex + index + 1,
    video_url: getDramaVideoUrl(call, file),
    cover_url: getHomeImageUrl(call, `comic/${file}`),
    prompt: plot,
    // Every second example has a `hot_point` instead of a title.
    ...(index % 2 ? { hot_point: HOT_POINTS[(index - 1) / 2] } : { title }),
  }));

const listStyles = (styles: { [name: string]: string }) =>
  Object.entries(styles).map(([name, prompt], index) => ({ id: index + 1, name, prompt }));

export function registerShortDrama(api: Api) {
  api.get('/api/task/ai/short/story/home', (call) => ({
    tab_list: [
      {
        name: '动漫短剧',
        task_type: TASK_TYPES.AI_SHORT_DRAMA,
        prompt_type: 2,
        example_video_list: listExamples(call, 0),
        video_style_list: listStyles(COMIC_STYLES),
      },
      {
        name: '真人短剧',
        task_type: TASK_TYPES.AI_SHORT_DRAMA,
        example_video_list: [
          ...listExamples(call, EXAMPLES_PER_TAB),
          // All optional fields are missing.
          { id: 2 * EXAMPLES_PER_TAB + 1, video_url: getDramaVideoUrl(call, 'general') },
        ],
        video_style_list: listStyles(REAL_STYLES),
      },
    ],
  }));
}
