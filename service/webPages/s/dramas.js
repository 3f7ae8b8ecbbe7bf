/** The dramas that the sibling product knows. One from overseas brings the addresses of its episodes along. */
export const dramas = [
  { task_id: 9001, task_type: 1, name: '归来仍是少年', about: '都市 · 逆袭 · 80 集', cover: 'morning' },
  { task_id: 9002, task_type: 1, name: '雨巷深处有人家', about: '年代 · 家庭 · 64 集', cover: 'lane' },
  { task_id: 9003, task_type: 1, name: '掌柜的猫会算账', about: '古装 · 轻喜 · 72 集', cover: 'nap' },
  {
    task_id: 9004,
    task_type: 2,
    name: 'The Last Train Home',
    about: '海外 · 悬疑 · 2 集',
    cover: 'train',
    selected_episode: ['train', 'noodles'].map((film, index) => ({
      chapter_sort: index + 1,
      chapter_material: `${location.origin}/samples/${film}.mp4`,
    })),
  },
];

export const coverOf = ({ cover }) => `/samples/${cover}.mp4.jpg`;
