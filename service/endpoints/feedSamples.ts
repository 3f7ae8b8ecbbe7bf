export const EPISODE_COUNT = 8;
export const COMICS: {
  title: string;
  /** Image in public/resources/home/comic. */
  picture: string;
  plot: string;
}[] = [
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

export type SampleProduct = {
  name: string;
  /** Image in public/resources/home/goods. */
  picture: string;
  videoTitles: string[];
};

/** Tab of the shop → its products. */
export const PRODUCTS: { [tab: string]: SampleProduct[] } = {
  美妆: [
    { name: '口红', picture: 'lipstick', videoTitles: ['黄皮也显白', '上班五分钟淡妆', '口红试色合集'] },
    { name: '面霜', picture: 'cream', videoTitles: ['换季不起皮', '敏感肌也能用', '面霜怎么涂才对'] },
    { name: '香水', picture: 'perfume', videoTitles: ['像雨后的花园', '约会前喷这里', '香水留香测评'] },
  ],
  服饰: [
    { name: '连衣裙', picture: 'dress', videoTitles: ['一裙穿一夏', '显瘦十斤的版型', '海边穿什么'] },
    { name: '运动鞋', picture: 'sneaker', videoTitles: ['走一万步也不累', '小白鞋清洗前后', '情侣鞋这样配'] },
    { name: '短袖', picture: 'outfit', videoTitles: ['洗五十次不变形', '一件短袖三种穿法', '男生夏天必备'] },
    { name: '手提包', picture: 'bag', videoTitles: ['通勤包能装多少', '百元大牌感', '背它去上班'] },
    { name: '墨镜', picture: 'sunglasses', videoTitles: ['圆脸怎么选墨镜', '开车不晃眼', '街拍神器'] },
  ],
  美食: [
    { name: '拉面', picture: 'noodles', videoTitles: ['三分钟热汤面', '深夜食堂的味道', '面条劲不劲道'] },
    { name: '奶茶', picture: 'milk-tea', videoTitles: ['珍珠现煮的奶茶', '办公室下午茶', '少糖也好喝'] },
    { name: '橙子', picture: 'orange', videoTitles: ['果园直发的橙子', '一刀下去全是汁', '橙子的三种吃法'] },
    { name: '曲奇', picture: 'cookies', videoTitles: ['酥到掉渣的曲奇', '追剧零食清单', '妈妈牌小饼干'] },
  ],
  家居: [
    { name: '台灯', picture: 'lamp', videoTitles: ['不刺眼的阅读灯', '一盏灯改变卧室', '孩子写作业用它'] },
    { name: '沙发', picture: 'sofa', videoTitles: ['小户型沙发', '猫抓不坏的布料', '躺下就不想起来'] },
    { name: '绿植', picture: 'plant', videoTitles: ['懒人也养得活', '阳台改造前后', '给桌面一点绿'] },
    { name: '玩偶熊', picture: 'bear', videoTitles: ['抱着睡的小熊', '送女友的礼物', '宝宝的朋友'] },
  ],
  数码: [
    { name: '耳机', picture: 'headphones', videoTitles: ['地铁里也听得清', '戴一整天不夹头', '耳机开箱'] },
    { name: '手机', picture: 'phone', videoTitles: ['夜景拍得有多亮', '充电五分钟', '爸妈用的手机'] },
    { name: '手表', picture: 'watch', videoTitles: ['跑步党的手表', '一周充一次电', '表带怎么换'] },
  ],
};

/** The examples of 爆款复刻 imitate the video of the next product in the tab. */
export const getReferenceProduct = (product: SampleProduct, tab: SampleProduct[]) =>
  tab[(tab.indexOf(product) + 1) % tab.length] ?? product;
