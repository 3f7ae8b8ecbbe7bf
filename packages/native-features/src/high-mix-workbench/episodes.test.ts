import { buildCloudMaterialOptions } from './cloudMaterial';
import { findSameEpisode, getEpisodeSelectionKey, getSelectedEpisodes } from './episodes';
import { normalizeIncomingEpisodes } from './incomingEpisodes';
import { getInitialSelection, pickRandomEpisodePaths } from './initialSelection';

const createEpisodes = (...numbers: number[]) => numbers.map((sort_id) => ({ sort_id, play_url: `${sort_id}` }));
const createEpisodesUpTo = (last: number) => createEpisodes(...Array.from({ length: last }, (_, index) => index + 1));
const low = () => 0;
const high = () => 0.999999;

it('identifies an episode by its first URL or path that is not blank', () => {
  const episode = { play_url: ' ', chapter_material: ' https://cdn.test/1.mp4 ', baidu_wp_path: '/1.mp4' };
  expect(getEpisodeSelectionKey(episode)).toBe('https://cdn.test/1.mp4');
  expect(getSelectedEpisodes([{ sort_id: 1 }, ...createEpisodes(3, 2, 1)], ['', '1', '3'])).toEqual([
    { sort_id: 1 },
    ...createEpisodes(3, 1),
  ]);
});

it('finds a file of a cloud drive by its path when all URLs are new', () => {
  const createFiles = (signature: string) =>
    ['/1.mp4', '/2.mp4'].map((baidu_wp_path) => ({
      sort_id: -1,
      baidu_wp_path,
      play_url: `${baidu_wp_path}${signature}`,
    }));
  const [, file] = createFiles('a');
  const files = createFiles('b');
  expect(file && findSameEpisode(files, file)).toBe(files[1]);
});

describe('pickRandomEpisodePaths', () => {
  it.each([
    ['picks no adjacent episodes if it can', createEpisodesUpTo(11), low, [1, 3, 5, 7, 9, 11]],
    ['can start with the first episode', createEpisodesUpTo(12), low, [1, 3, 5, 7, 9, 11]],
    ['can end with the last episode', createEpisodesUpTo(12), high, [2, 4, 6, 8, 10, 12]],
    ['can pick adjacent episodes at the start', createEpisodesUpTo(8), low, [1, 2, 3, 4, 6, 8]],
    ['can pick adjacent episodes at the end', createEpisodesUpTo(8), high, [1, 3, 5, 6, 7, 8]],
    ['picks all episodes of a short drama in order', createEpisodes(4, 2, 1, 3), high, [1, 2, 3, 4]],
    ['ignores duplicates', [...createEpisodes(5), { sort_id: 9, play_url: '5' }], low, [5]],
    ['picks nothing without episodes', [], low, []],
  ])('%s', (_case, episodes, random, picked) => {
    expect(pickRandomEpisodePaths(episodes, undefined, random)).toEqual(picked.map(String));
  });

  it('picks as few adjacent episodes as possible', () => {
    const numbers = pickRandomEpisodePaths(createEpisodes(1, 2, 3, 10, 11, 12, 20)).map(Number);
    expect(numbers.filter((number) => numbers.includes(number + 1))).toHaveLength(2);
  });

  it('uses the position in the list for a missing number', () => {
    const files = ['a', 'b', 'c', '', 'e'].map((baidu_wp_path) => ({ sort_id: 0, baidu_wp_path }));
    expect(pickRandomEpisodePaths(files, 2, low)).toEqual(['a', 'c']);
  });
});

it('initially selects up to ten preselected episodes, or else random ones', () => {
  const preselected = createEpisodesUpTo(12).map((episode) => ({ ...episode, selected: true }));
  expect(getInitialSelection(preselected)).toEqual(createEpisodesUpTo(10).map(getEpisodeSelectionKey));
  expect(getInitialSelection(createEpisodesUpTo(4))).toHaveLength(4);
});

const EPISODE = { chapter_sort: '3', chapter_material: ' https://cdn.test/3.mp4 ' };
const FILE = { baidu_wp_path: '/3.mp4', file_name: '3.mp4', selected: true };
const NORMALIZED_EPISODE = {
  ...EPISODE,
  sort_id: 3,
  play_url: 'https://cdn.test/3.mp4',
  baidu_wp_path: '',
  file_name: '',
  size: '0',
};

it.each([
  ['episodes', [EPISODE], [NORMALIZED_EPISODE], []],
  ['episodes as URL-encoded text', encodeURIComponent(JSON.stringify([EPISODE])), [NORMALIZED_EPISODE], []],
  ['a preselected file', [FILE], [{ ...FILE, sort_id: 0 }], ['/3.mp4']],
  [
    'nothing from invalid episodes',
    [{ ...EPISODE, chapter_sort: -1 }, { chapter_sort: 1 }, null, ...createEpisodes(1)],
  ],
  ['nothing from invalid text', '%5B%'],
  ['nothing from an object', '{}'],
])('reads %s', (_case, value, episodes = [], selectedPaths = []) => {
  expect(normalizeIncomingEpisodes(value)).toEqual({ episodes, selectedPaths });
});

describe('buildCloudMaterialOptions', () => {
  const build = (task_type: number, size?: number | string) =>
    buildCloudMaterialOptions(
      {
        task_id: 7,
        task_type,
        baidu_material: '',
        episodes: [],
        selected_episode: [{ ...FILE, size }, ...createEpisodes(1)],
      },
      ['/3.mp4'],
    );

  it.each([
    ['a number', 1, 5, 5],
    ['digits with blanks', 1, ' 5 ', 5],
    ['0 for an overseas drama', 2, '0', 0],
  ])('accepts the size of an episode as %s', (_case, task_type, size, expected) => {
    const selected_episode = [{ ...FILE, size: expected }];
    expect(build(task_type, size)).toStrictEqual({ task_id: 7, task_type, baidu_material: '', selected_episode });
  });

  it.each([
    [1, 0],
    [1, '0'],
    [1, '1.5'],
    [2, 1.5],
    [2, ''],
    [2, '1e3'],
    [2, -1],
    [2, undefined],
  ])('for task type %s rejects the size %p', (task_type, size) => {
    expect(() => build(task_type, size)).toThrow('剧集文件大小无效，请重新获取剧集');
  });
});
