/** A template is known by the type of the tasks that it makes. Its works were made with it, in the order of its examples. */
export type SampleTemplate = {
  /**
   * The key of a template in the feeds: the detail looks it up by this number and favourites store
   * nothing else, so no two templates may share one. The hot score is calculated from it as well,
   * so a changed number can move a template into or out of the hottest tab.
   */
  task_type: number;
  /**
   * Shown as the title, and searched. In the list of works, a search that matches this name brings
   * up all the works of the template, even those whose own titles lack the word.
   */
  name: string;
  /** In public/resources/home/work. */
  picture: string;
  /** The `material_type` of the tabs that list it, besides those for all, the newest and the hottest. */
  tabs: number[];
  /** What it asks for. */
  asksFor: 'photo' | 'text';
  /**
   * The feed of works reads places 0, 1 and 2, so a fourth title would appear in the detail but
   * not in that feed, and a missing one is skipped there. For a template that asks for text, the
   * same titles are also offered as suggested subjects.
   */
  works: string[];
};

/**
 * Names and numbers are paired by position, so both lists must change together. A new tab must
 * keep clear of 0, 2 and 3: the feeds have rules of their own for these, which are applied before
 * `tabs` is looked at.
 */
const [OTHERS, STORIES, PETS, CHILDREN, HEALING, DANCE, PORTRAITS] = [1, 4, 6, 7, 8, 11, 12] as const;

/**
 * Builds a template whose detail shows one required field for uploading a picture and no text
 * field. The arguments go by position, and `tabs` may hold several numbers: 老照片修复 is listed under
 * both 12 and 8.
 */
const photo = (task_type: number, name: string, picture: string, tabs: number[], works: string[]): SampleTemplate => ({
  ...{ task_type, name, picture, tabs, works },
  asksFor: 'photo',
});
/**
 * The counterpart for templates that start from words: the detail then shows a required subject
 * field, with the works as suggestions, and no upload.
 */
const text = (task_type: number, name: string, picture: string, tabs: number[], works: string[]): SampleTemplate => ({
  ...{ task_type, name, picture, tabs, works },
  asksFor: 'text',
});

/** Newest first. */
export const TEMPLATES: SampleTemplate[] = [
  text(218, '民间故事', 'folk-tale', [STORIES], ['牛郎织女：鹊桥那一夜', '田螺姑娘的秘密', '白蛇传：断桥初见']),
  photo(215, '扶财神起来', 'wealth-god', [OTHERS], ['接财神，好运到家', '正月初五迎财神', '财神爷摔了一跤']),
  photo(214, '懂事萌娃', 'good-baby', [CHILDREN], ['妈妈辛苦了，我来洗碗', '三岁宝宝哄奶奶', '爸爸别加班了']),
  photo(213, '美女跳舞', 'lady-dance', [DANCE], ['裙摆转圈挑战', '海边慢舞', '今晚的主角是你']),
  text(217, '成语故事', 'idiom', [STORIES], ['守株待兔：别等兔子了', '画蛇添足', '卧薪尝胆的三年']),
  photo(211, 'Dangerous舞', 'dangerous-dance', [DANCE], ['Dangerous 同款走位', '办公室里的太空步', '一秒入戏']),
  photo(210, '动感街舞', 'street-dance', [DANCE], ['广场斗舞现场', '外卖小哥跳起来了', '从零到托马斯']),
  photo(207, '老照片修复', 'old-photo', [PORTRAITS, HEALING], ['奶奶十八岁那年', '爸妈的结婚照', '毕业照里的我们']),
  photo(205, '日系动画滤镜', 'anime-filter', [PORTRAITS], ['把通勤拍成动画', '夏天的电车', '放学路上的晚霞']),
  photo(204, '发型建议', 'hairstyle', [PORTRAITS], ['圆脸剪什么发型', '剪短之后年轻五岁', '三款刘海对比']),
  photo(203, '穿搭分析', 'outfit', [PORTRAITS], ['小个子秋冬穿搭', '一件衬衫穿五天', '显高显瘦的配色']),
  photo(202, '景点打卡', 'landmark', [PORTRAITS], ['一天打卡六座塔', '在家也能去旅行', '古城夜景']),
  photo(201, '街头合照', 'street-photo', [PORTRAITS], ['和十年后的自己合照', '异地恋的第一张合影', '和闺蜜的街拍']),
  text(197, '生物科普', 'biology', [STORIES, OTHERS], ['鲸鱼为什么会喷水', '章鱼有三颗心脏', '深海里谁在发光']),
  text(195, '脱口秀', 'talk-show', [OTHERS], ['我妈的微信语音', '相亲对象问我会什么', '打工人的周一']),
  text(189, '长老问妖', 'elder', [STORIES], ['长老，妖怪又来了', '大王叫我来巡山', '这妖怪不讲武德']),
  photo(177, '打车舞', 'taxi-dance', [DANCE], ['师傅，等我跳完', '下班打车舞', '雨天打车挑战']),
  photo(174, '萌娃跳舞', 'baby-dance', [CHILDREN, DANCE], ['宝宝一听音乐就扭', '奶凶舞蹈教学', '幼儿园汇报演出']),
  photo(168, 'AI探店', 'shop-visit', [OTHERS], ['巷子里的老面馆', '人均三十的小烤肉', '排队两小时的甜品店']),
  photo(155, '证件照', 'id-photo', [PORTRAITS], ['手机拍出专业证件照', '蓝底一寸照', '求职照这样拍']),
  photo(55, '动物竖中指', 'pointing', [PETS], ['猫：别拍了', '这只猫有脾气', '主子的态度']),
  text(54, '励志爆款短视频', 'summit', [HEALING], ['慢慢来，比较快', '再坚持一下就到山顶', '别和别人比']),
  text(53, '古风育儿经', 'parenting', [CHILDREN], ['古人怎么教孩子读书', '孟母三迁新说', '家训里的一句话']),
  text(52, '猴哥短视频', 'monkey-chef', [PETS], ['猴哥炒了一盘蛋炒饭', '大厨是只猴', '猴哥开饭馆']),
  photo(49, '萌娃打工', 'baby-working', [CHILDREN], ['两岁半，工龄两年', '工地上最小的师傅', '今天搬了三块砖']),
  text(47, '英语单词', 'english', [CHILDREN, OTHERS], ['一天记住十个动物', '水果怎么说', '早安英语']),
  text(42, '书籍裸眼3D视频', 'pop-up-book', [STORIES], ['翻开书，火焰跳出来', '会动的童话书', '书里藏着一座城']),
  text(40, '爆款诗词鉴赏', 'poetry', [STORIES, HEALING], ['春江花月夜', '苏轼最治愈的一句', '人生若只如初见']),
  text(38, '橘猫短视频', 'orange-cat', [PETS, HEALING], ['橘猫今天又胖了', '十只橘猫九只胖', '橘猫减肥第一天']),
  text(37, '治愈风景', 'scenery', [HEALING], ['湖面很静，风很轻', '去看一场日落', '山里的早晨']),
  photo(32, '萌宠摆摊', 'pet-stall', [PETS], ['小猫摆摊卖水果', '老板，来一斤橘子', '猫老板收摊了']),
  text(26, '养生知识', 'health', [OTHERS, HEALING], ['睡前一杯热茶对不对', '秋天要早睡', '久坐的人这样动']),
];

/** Stories that run over several episodes. */
export const EPISODES = 8;
/**
 * The order is part of the ids that the feed hands out: episode times the number of comics, plus
 * the position, plus 1. With these 16 comics the first one has id 1 in its first episode and 17 in
 * its second, and the detail finds the comic again by the remainder. Adding or moving a comic
 * therefore changes what existing ids lead to. The position also decides the clip type and the
 * film.
 */
export const COMICS: { title: string /** In public/resources/home/comic. */; picture: string; plot: string }[] = [
  {
    title: '仙尊在扫地',
    picture: 'immortal',
    plot: '一代剑仙重回少年，在山门扫了三年地，谁也不知道他的扫帚能劈开云海。',
  },
  { title: '掌印皇后', picture: 'empress', plot: '被弃冷宫的皇后拿回凤印，一步一步把朝堂握进自己手里。' },
  { title: '总裁又失忆了', picture: 'ceo', plot: '每到月圆就忘记妻子的总裁，每一次都重新爱上她。' },
  { title: '古代开酒楼', picture: 'tavern', plot: '现代大厨穿越成乞丐，靠一碗热汤面开出京城第一楼。' },
  { title: '狐妖小师妹', picture: 'fox', plot: '师门上下都以为她天资平平，只有月亮知道她有九条尾巴。' },
  { title: '学霸系统', picture: 'system', plot: '倒数第一的少年捡到一副眼镜，里面住着一个嘴碎的系统。' },
  { title: '龙王归来', picture: 'dragon', plot: '沉睡千年的龙王醒来，发现自己成了便利店的夜班店员。' },
  { title: '樱花之约', picture: 'campus', plot: '十年后的同学会，那封没有寄出的信终于有了回音。' },
  { title: '医妃倾城', picture: 'healer', plot: '银针在手，她救得了天下人，却迟迟治不好那位冷面王爷。' },
  { title: '星际拾荒者', picture: 'space', plot: '在废弃飞船里长大的少年，捡到了一颗会说话的恒星。' },
  { title: '女将军请卸甲', picture: 'general', plot: '她替兄从军十年，凯旋那天，满城都在找那位将军。' },
  { title: '雨夜侦探', picture: 'detective', plot: '每逢下雨，旧城区就多一个谜，而他只在雨天接案。' },
  { title: '农门福女', picture: 'farm', plot: '全家嫌弃的小丫头种下一颗怪种子，第二天院子里长出了银杏。' },
  { title: '天降萌宝', picture: 'treasure', plot: '三岁的宝宝推开办公室的门，说要给妈妈找一份工作。' },
  { title: '冰雪冰淇淋店', picture: 'frost', plot: '碰什么都会结冰的女王，决定开一家冰淇淋店。' },
  { title: '船长的来信', picture: 'captain', plot: '漂了二十年的瓶子上岸，信里画着一张没有人见过的海图。' },
];

/**
 * Each product needs exactly three videos. Their position chooses the tool that a video opens, and
 * the tab with everything picks the first, second and third ones by counting in threes over the
 * joined list. A product with two or four would shift the places of all that follow it in its tab.
 */
export type SampleProduct = { name: string /** In public/resources/home/goods. */; picture: string; videos: string[] };

/** The sub-tabs of the shop, and what is sold there. */
export const PRODUCTS: { [tab: string]: SampleProduct[] } = {
  美妆: [
    { name: '口红', picture: 'lipstick', videos: ['黄皮也显白', '上班五分钟淡妆', '口红试色合集'] },
    { name: '面霜', picture: 'cream', videos: ['换季不起皮', '敏感肌也能用', '面霜怎么涂才对'] },
    { name: '香水', picture: 'perfume', videos: ['像雨后的花园', '约会前喷这里', '香水留香测评'] },
  ],
  服饰: [
    { name: '连衣裙', picture: 'dress', videos: ['一裙穿一夏', '显瘦十斤的版型', '海边穿什么'] },
    { name: '运动鞋', picture: 'sneaker', videos: ['走一万步也不累', '小白鞋清洗前后', '情侣鞋这样配'] },
    { name: '短袖', picture: 'outfit', videos: ['洗五十次不变形', '一件短袖三种穿法', '男生夏天必备'] },
    { name: '手提包', picture: 'bag', videos: ['通勤包能装多少', '百元大牌感', '背它去上班'] },
    { name: '墨镜', picture: 'sunglasses', videos: ['圆脸怎么选墨镜', '开车不晃眼', '街拍神器'] },
  ],
  美食: [
    { name: '拉面', picture: 'noodles', videos: ['三分钟热汤面', '深夜食堂的味道', '面条劲不劲道'] },
    { name: '奶茶', picture: 'milk-tea', videos: ['珍珠现煮的奶茶', '办公室下午茶', '少糖也好喝'] },
    { name: '橙子', picture: 'orange', videos: ['果园直发的橙子', '一刀下去全是汁', '橙子的三种吃法'] },
    { name: '曲奇', picture: 'cookies', videos: ['酥到掉渣的曲奇', '追剧零食清单', '妈妈牌小饼干'] },
  ],
  家居: [
    { name: '台灯', picture: 'lamp', videos: ['不刺眼的阅读灯', '一盏灯改变卧室', '孩子写作业用它'] },
    { name: '沙发', picture: 'sofa', videos: ['小户型沙发', '猫抓不坏的布料', '躺下就不想起来'] },
    { name: '绿植', picture: 'plant', videos: ['懒人也养得活', '阳台改造前后', '给桌面一点绿'] },
    { name: '玩偶熊', picture: 'bear', videos: ['抱着睡的小熊', '送女友的礼物', '宝宝的朋友'] },
  ],
  数码: [
    { name: '耳机', picture: 'headphones', videos: ['地铁里也听得清', '戴一整天不夹头', '耳机开箱'] },
    { name: '手机', picture: 'phone', videos: ['夜景拍得有多亮', '充电五分钟', '爸妈用的手机'] },
    { name: '手表', picture: 'watch', videos: ['跑步党的手表', '一周充一次电', '表带怎么换'] },
  ],
};
