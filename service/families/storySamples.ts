/*
 * Holds example stories for each kind of story, with a title, a cover and the text. The record
 * type demands an entry for every StoryKey, so a kind without examples, such as `life_copy`, still
 * needs its empty list, and readers must expect one.
 */
import type { StoryKey } from '../../packages/native-features/src/core/tools.ts';

/**
 * The labels only describe the positions. Since all three are strings, swapping two of them would
 * still compile, so the order needs care.
 */
type StoryExample = [title: string, cover: string, text: string];

/** The covers are in public/resources/home/work. */
export const STORY_EXAMPLES: Record<StoryKey, StoryExample[]> = {
  wedding: [
    ['海边的誓言', 'street-photo', '黄昏的海边，新人牵手走过花瓣铺成的小路，在亲友的掌声里交换戒指，海风吹起头纱。'],
    ['爸妈的结婚照', 'old-photo', '翻开旧相册，三十年前的婚礼在照片里动了起来：自行车、红绸花，还有一直没变的笑容。'],
    ['第一支舞', 'lady-dance', '灯光暗下来，新娘踩着节拍转圈，裙摆扬起，新郎笨拙地跟上，全场都笑了。'],
  ],
  couple: [
    ['异地的第365天', 'taxi-dance', '她拖着行李箱走出车站，他举着写错名字的接机牌，两个人隔着人群笑出了声。'],
    ['一起去旅行', 'landmark', '从古塔到江边，一天走了三万步，最后在路边摊分一碗热汤面。'],
    ['十年以后', 'street-photo', '同一条街，同一个机位，十年前和十年后的两个人在镜头里并肩走过。'],
  ],
  children_education: [
    ['自己的事自己做', 'good-baby', '小满第一次自己洗碗，泡泡飞了满屋。妈妈没有帮忙，只是在门口轻轻鼓掌。'],
    ['鲸鱼为什么会喷水', 'biology', '小鲸鱼带着小朋友潜到海底，再一起浮上来换气，水柱变成了一道彩虹。'],
    ['认识字母', 'english', '字母 A 和 B 迷路了，它们一路问苹果和蝴蝶，终于回到了字母表的家。'],
  ],
  life_copy: [],
  history: [
    ['东坡与明月', 'poetry', '中秋夜，苏轼独坐江边举杯望月，想起远方的弟弟，提笔写下“但愿人长久”。'],
    ['孟母三迁', 'parenting', '为了让孩子安心读书，孟母带着他从墓地旁搬到集市，又从集市搬到学堂边。'],
  ],
  folk: [
    ['鹊桥相会', 'folk-tale', '七月初七，喜鹊从四面八方飞来，在银河上搭起一座桥，牛郎挑着孩子跑向织女。'],
    ['财神敲门', 'wealth-god', '除夕夜，穷书生把最后一碗饺子给了门外的老人，第二天一早，米缸满了。'],
  ],
  idiom: [
    ['画蛇添足', 'idiom', '几个人比赛画蛇，先画完的人得意地给蛇添上了脚，酒却被别人端走了。'],
    ['卧薪尝胆', 'summit', '越王勾践睡在柴草上，每天尝一口苦胆，提醒自己不忘耻辱，终于重新站起来。'],
  ],
};
