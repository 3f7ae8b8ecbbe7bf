/** Each template has its own task type. */
export type SampleTemplate = {
  task_type: number;
  name: string;
  /** Image in public/resources/home/work. */
  picture: string;
  /** `material_type` of the tabs that contain the template, besides the tabs for all, hot and new templates. */
  tabs: number[];
  /** Determines the form and the result. */
  kind: 'portrait' | 'drawing' | 'poster' | 'dance' | 'album' | 'story';
  exampleTitles: string[];
};

const [OTHERS, STORIES, PETS, CHILDREN, HEALING, DANCE, PORTRAITS] = [1, 4, 6, 7, 8, 11, 12] as const;

const defineKind =
  (kind: SampleTemplate['kind']) =>
  (task_type: number, name: string, picture: string, tabs: number[], exampleTitles: string[]): SampleTemplate => ({
    task_type,
    name,
    picture,
    tabs,
    kind,
    exampleTitles,
  });
const [portrait, drawing, poster] = [defineKind('portrait'), defineKind('drawing'), defineKind('poster')];
const [dance, album, story] = [defineKind('dance'), defineKind('album'), defineKind('story')];

/** Newest first. */
export const TEMPLATES: SampleTemplate[] = [
  story(218, '民间故事', 'folk-tale', [STORIES], ['牛郎织女：鹊桥那一夜', '田螺姑娘的秘密', '白蛇传：断桥初见']),
  album(215, '扶财神起来', 'wealth-god', [OTHERS], ['接财神，好运到家', '正月初五迎财神', '财神爷摔了一跤']),
  album(214, '懂事萌娃', 'good-baby', [CHILDREN], ['妈妈辛苦了，我来洗碗', '三岁宝宝哄奶奶', '爸爸别加班了']),
  dance(213, '美女跳舞', 'lady-dance', [DANCE], ['裙摆转圈挑战', '海边慢舞', '今晚的主角是你']),
  story(217, '成语故事', 'idiom', [STORIES], ['守株待兔：别等兔子了', '画蛇添足', '卧薪尝胆的三年']),
  dance(211, 'Dangerous舞', 'dangerous-dance', [DANCE], ['Dangerous 同款走位', '办公室里的太空步', '一秒入戏']),
  dance(210, '动感街舞', 'street-dance', [DANCE], ['广场斗舞现场', '外卖小哥跳起来了', '从零到托马斯']),
  portrait(207, '老照片修复', 'old-photo', [PORTRAITS, HEALING], ['奶奶十八岁那年', '爸妈的结婚照', '毕业照里的我们']),
  portrait(206, '小红书碎碎念', 'notes', [PORTRAITS], ['把心事写在照片边上', '周末的一杯咖啡', '今天也有在好好吃饭']),
  portrait(205, '日系动画滤镜', 'anime-filter', [PORTRAITS], ['把通勤拍成动画', '夏天的电车', '放学路上的晚霞']),
  portrait(204, '发型建议', 'hairstyle', [PORTRAITS], ['圆脸剪什么发型', '剪短之后年轻五岁', '三款刘海对比']),
  portrait(203, '穿搭分析', 'outfit', [PORTRAITS], ['小个子秋冬穿搭', '一件衬衫穿五天', '显高显瘦的配色']),
  portrait(202, '景点打卡', 'landmark', [PORTRAITS], ['一天打卡六座塔', '在家也能去旅行', '古城夜景']),
  portrait(201, '街头合照', 'street-photo', [PORTRAITS], ['和十年后的自己合照', '异地恋的第一张合影', '和闺蜜的街拍']),
  poster(199, '城市旅游手绘图', 'city-map', [PORTRAITS], ['三天两夜逛杭州', '跟着地图吃成都', '厦门环岛路线']),
  drawing(198, '图片生成', 'image', [PORTRAITS], ['远山和落日', '雪山下的清晨', '窗外的群山']),
  story(197, '生物科普', 'biology', [STORIES, OTHERS], ['鲸鱼为什么会喷水', '章鱼有三颗心脏', '深海里谁在发光']),
  story(195, '脱口秀', 'talk-show', [OTHERS], ['我妈的微信语音', '相亲对象问我会什么', '打工人的周一']),
  story(189, '长老问妖', 'elder', [STORIES], ['长老，妖怪又来了', '大王叫我来巡山', '这妖怪不讲武德']),
  dance(177, '打车舞', 'taxi-dance', [DANCE], ['师傅，等我跳完', '下班打车舞', '雨天打车挑战']),
  dance(174, '萌娃跳舞', 'baby-dance', [CHILDREN, DANCE], ['宝宝一听音乐就扭', '奶凶舞蹈教学', '幼儿园汇报演出']),
  album(168, 'AI探店', 'shop-visit', [OTHERS], ['巷子里的老面馆', '人均三十的小烤肉', '排队两小时的甜品店']),
  portrait(161, '超广角', 'wide-angle', [PORTRAITS], ['把高楼装进镜头', '脚下的城市', '一个人的天台']),
  dance(159, '动作模仿', 'motion', [DANCE], ['跟着影子跳一遍', '他怎么动我怎么动', '一比一还原']),
  portrait(155, '证件照', 'id-photo', [PORTRAITS], ['手机拍出专业证件照', '蓝底一寸照', '求职照这样拍']),
  album(55, '动物竖中指', 'pointing', [PETS], ['猫：别拍了', '这只猫有脾气', '主子的态度']),
  story(54, '励志爆款短视频', 'summit', [HEALING], ['慢慢来，比较快', '再坚持一下就到山顶', '别和别人比']),
  story(53, '古风育儿经', 'parenting', [CHILDREN], ['古人怎么教孩子读书', '孟母三迁新说', '家训里的一句话']),
  story(52, '猴哥短视频', 'monkey-chef', [PETS], ['猴哥炒了一盘蛋炒饭', '大厨是只猴', '猴哥开饭馆']),
  album(49, '萌娃打工', 'baby-working', [CHILDREN], ['两岁半，工龄两年', '工地上最小的师傅', '今天搬了三块砖']),
  story(47, '英语单词', 'english', [CHILDREN, OTHERS], ['一天记住十个动物', '水果怎么说', '早安英语']),
  story(42, '书籍裸眼3D视频', 'pop-up-book', [STORIES], ['翻开书，火焰跳出来', '会动的童话书', '书里藏着一座城']),
  story(40, '爆款诗词鉴赏', 'poetry', [STORIES, HEALING], ['春江花月夜', '苏轼最治愈的一句', '人生若只如初见']),
  story(38, '橘猫短视频', 'orange-cat', [PETS, HEALING], ['橘猫今天又胖了', '十只橘猫九只胖', '橘猫减肥第一天']),
  story(37, '治愈风景', 'scenery', [HEALING], ['湖面很静，风很轻', '去看一场日落', '山里的早晨']),
  album(32, '萌宠摆摊', 'pet-stall', [PETS], ['小猫摆摊卖水果', '老板，来一斤橘子', '猫老板收摊了']),
  story(26, '养生知识', 'health', [OTHERS, HEALING], ['睡前一杯热茶对不对', '秋天要早睡', '久坐的人这样动']),
];

const STYLES = '国风 复古 水墨 黏土 像素 胶片 漫画 梦幻 霓虹 手绘 雪景 春日 夏夜 秋色 极简'.split(' ');
/** Suffixes of an image's colour variants. */
const COLOUR_SUFFIXES = ['', '-2', '-3'];
export const listColourVariants = (picture: string) =>
  COLOUR_SUFFIXES.map((suffix) => picture.replace(/-\d$/, '') + suffix);

/** Repeats all templates in each style, to get a long list. */
export const ALL_TEMPLATES = [
  ...TEMPLATES,
  ...STYLES.flatMap((style, index) =>
    TEMPLATES.map((template) => ({
      ...template,
      task_type: (index + 1) * 1000 + template.task_type,
      name: `${style}·${template.name}`,
      picture: listColourVariants(template.picture)[(index + 1) % COLOUR_SUFFIXES.length] ?? template.picture,
    })),
  ),
];

/** The tabbed home still uses the old task type of 成语故事. */
const CURRENT_TASK_TYPES: { [taskType: number]: number | undefined } = { 25: 217 };
export const findTemplate = (taskType: number) =>
  ALL_TEMPLATES.find(({ task_type }) => task_type === (CURRENT_TASK_TYPES[taskType] ?? taskType));
