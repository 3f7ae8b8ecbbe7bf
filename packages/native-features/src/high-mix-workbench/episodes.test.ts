import { buildCloudMaterialOptions } from './cloudMaterial';
import { pickRandomEpisodePaths, preselectEpisodes } from './episodePick';
import { getEpisodeSelectionKey, getSelectedEpisodes } from './episodes';
import { normalizeIncomingEpisodes } from './incomingEpisodes';

const drama = (...numbers: number[]) => numbers.map((sort_id) => ({ sort_id, play_url: `${sort_id}` }));
const upTo = (last: number) => drama(...Array.from({ length: last }, (_, index) => index + 1));
const low = () => 0;
const high = () => 0.999999;

it('an episode is known by the first address that says something', () => {
  const episode = { play_url: ' ', chapter_material: ' https://cdn.test/1.mp4 ', baidu_wp_path: '/1.mp4' };
  expect(getEpisodeSelectionKey(episode)).toBe('https://cdn.test/1.mp4');
  expect(getSelectedEpisodes([{ sort_id: 1 }, ...drama(3, 2, 1)], ['', '1', '3'])).toEqual([
    { sort_id: 1 },
    ...drama(3, 1),
  ]);
});

describe('the random pick', () => {
  it.each([
    ['leaves a gap after each episode', upTo(11), low, [1, 3, 5, 7, 9, 11]],
    ['starts early', upTo(12), low, [1, 3, 5, 7, 9, 11]],
    ['starts late', upTo(12), high, [2, 4, 6, 8, 10, 12]],
    ['has three neighbours, early', upTo(8), low, [1, 2, 3, 4, 6, 8]],
    ['has three neighbours, late', upTo(8), high, [1, 3, 5, 6, 7, 8]],
    ['takes all of a short drama, in order', drama(4, 2, 1, 3), high, [1, 2, 3, 4]],
    ['counts an episode once', [...drama(5), { sort_id: 9, play_url: '5' }], low, [5]],
    ['is empty without episodes', [], low, []],
  ])('%s', (_case, episodes, random, picked) => {
    expect(pickRandomEpisodePaths(episodes, undefined, random)).toEqual(picked.map(String));
  });

  it('has as few neighbours as there can be, however chance decides', () => {
    const numbers = pickRandomEpisodePaths(drama(1, 2, 3, 10, 11, 12, 20)).map(Number);
    expect(numbers.filter((number) => numbers.includes(number + 1))).toHaveLength(2);
  });

  it('takes the place in the list for a missing number', () => {
    const files = ['a', 'b', 'c', '', 'e'].map((baidu_wp_path) => ({ sort_id: 0, baidu_wp_path }));
    expect(pickRandomEpisodePaths(files, 2, low)).toEqual(['a', 'c']);
  });
});

it('a new list starts with what is proposed, ten at most, or else with a random pick', () => {
  const proposed = upTo(12).map((episode) => ({ ...episode, selected: true }));
  expect(preselectEpisodes(proposed)).toEqual(upTo(10).map(getEpisodeSelectionKey));
  expect(preselectEpisodes(upTo(4))).toHaveLength(4);
});

const CHAPTER = { chapter_sort: '3', chapter_material: ' https://cdn.test/3.mp4 ' };
const FILE = { baidu_wp_path: '/3.mp4', file_name: '3.mp4', selected: true };
const READ_CHAPTER = {
  ...CHAPTER,
  sort_id: 3,
  play_url: 'https://cdn.test/3.mp4',
  baidu_wp_path: '',
  file_name: '',
  size: '0',
};

it.each([
  ['chapters', [CHAPTER], [READ_CHAPTER], []],
  ['their encoded text', encodeURIComponent(JSON.stringify([CHAPTER])), [READ_CHAPTER], []],
  ['a proposed file', [FILE], [{ ...FILE, sort_id: 0 }], ['/3.mp4']],
  ['chapters without number or address', [{ ...CHAPTER, chapter_sort: -1 }, { chapter_sort: 1 }, null, ...drama(1)]],
  ['a broken text', '%5B%'],
  ['no list', '{}'],
])('%s by route', (_case, value, episodes = [], selectedPaths = []) => {
  expect(normalizeIncomingEpisodes(value)).toEqual({ episodes, selectedPaths });
});

describe('the material of a task', () => {
  const build = (task_type: number, size?: number | string) =>
    buildCloudMaterialOptions(
      { task_id: 7, task_type, baidu_material: '', episodes: [], selected_episode: [{ ...FILE, size }, ...drama(1)] },
      ['/3.mp4'],
    );

  it.each([
    ['a number', 1, 5, 5],
    ['digits with blanks', 1, ' 5 ', 5],
    ['nothing, overseas', 2, '0', 0],
  ])('takes a size that is %s', (_case, kind, size, sent) => {
    const selected_episode = [{ ...FILE, size: sent }];
    expect(build(kind, size)).toStrictEqual({ task_id: 7, task_type: kind, baidu_material: '', selected_episode });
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
  ])('of kind %s refuses the size %p', (kind, size) => {
    expect(() => build(kind, size)).toThrow('剧集文件大小无效，请重新获取剧集');
  });
});
