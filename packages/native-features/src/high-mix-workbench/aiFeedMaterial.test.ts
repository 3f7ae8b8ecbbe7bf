import { buildAiFeedMaterialRequest } from './aiFeedMaterial';

const OVERSEAS_EPISODES = [{ chapter_sort: '1', chapter_material: ' https://cdn.test/1.mp4 ' }];
const EPISODES = [{ sort_id: 1, play_url: 'https://cdn.test/1.mp4' }];
const DOMESTIC = { task_id: 7, task_type: 1, baidu_material: '' };
const OVERSEAS = { ...DOMESTIC, task_type: 2 };

it.each([
  ['no parameters', {}, { ...DOMESTIC, task_id: 0 }],
  ['a domestic drama', { task_id: '7', selected_episode: EPISODES }, DOMESTIC],
  [
    'overseas episodes',
    { task_id: 7, task_type: 1, selected_episode: OVERSEAS_EPISODES },
    { ...OVERSEAS, episodes: EPISODES },
  ],
  [
    'overseas episodes as JSON text',
    { task_id: 7, selected_episode: JSON.stringify(OVERSEAS_EPISODES) },
    { ...OVERSEAS, episodes: EPISODES },
  ],
  ['a task type as text', { task_id: 7, task_type: '2', episodes: EPISODES }, { ...OVERSEAS, episodes: EPISODES }],
  [
    'an overseas episode without a URL',
    { task_id: 7, episodes: [...OVERSEAS_EPISODES, { chapter_sort: 2 }] },
    OVERSEAS,
  ],
  [
    'an episode number with a fraction',
    { task_id: 7, episodes: [{ ...OVERSEAS_EPISODES[0], chapter_sort: 1.5 }] },
    OVERSEAS,
  ],
  ['invalid values', { task_id: 7, baidu_material: 5, selected_episode: '[{' }, DOMESTIC],
])('builds a request from %s', (_case, input, request) => {
  expect(buildAiFeedMaterialRequest(input)).toEqual(request);
});
