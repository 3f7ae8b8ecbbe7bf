import { buildAiFeedMaterialRequest } from './aiFeedMaterial';

const CHAPTERS = [{ chapter_sort: '1', chapter_material: ' https://cdn.test/1.mp4 ' }];
const EPISODES = [{ sort_id: 1, play_url: 'https://cdn.test/1.mp4' }];
const DOMESTIC = { task_id: 7, task_type: 1, baidu_material: '' };
const OVERSEAS = { ...DOMESTIC, task_type: 2 };

it.each([
  ['nothing', {}, { ...DOMESTIC, task_id: 0 }],
  ['a domestic drama', { task_id: '7', selected_episode: EPISODES }, DOMESTIC],
  ['chapters', { task_id: 7, task_type: 1, selected_episode: CHAPTERS }, { ...OVERSEAS, episodes: EPISODES }],
  ['their JSON text', { task_id: 7, selected_episode: JSON.stringify(CHAPTERS) }, { ...OVERSEAS, episodes: EPISODES }],
  ['a kind as text', { task_id: 7, task_type: '2', episodes: EPISODES }, { ...OVERSEAS, episodes: EPISODES }],
  ['a chapter without address', { task_id: 7, episodes: [...CHAPTERS, { chapter_sort: 2 }] }, OVERSEAS],
  ['half a number', { task_id: 7, episodes: [{ ...CHAPTERS[0], chapter_sort: 1.5 }] }, OVERSEAS],
  ['broken text', { task_id: 7, baidu_material: 5, selected_episode: '[{' }, DOMESTIC],
])('%s makes the right request', (_case, input, request) => {
  expect(buildAiFeedMaterialRequest(input)).toEqual(request);
});
