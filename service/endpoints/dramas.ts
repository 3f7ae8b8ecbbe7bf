import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import { type Api, type Call, Refusal } from '../api.ts';
import { sample } from '../samples.ts';
import { followLink } from '../shareLinks.ts';

const DOMESTIC = 1;
const OVERSEAS = 2;

type Drama = {
  task_id: number;
  task_type: typeof DOMESTIC | typeof OVERSEAS;
  name: string;
  about: string;
  /** A film of public/samples. */
  cover: string;
  episodes: number;
  /** How many of the first ones the service proposes. */
  proposed?: number;
  isSlow?: boolean;
  isWithdrawn?: boolean;
};

const drama = (task_id: number, name: string, about: string, cover: string, episodes: number, more = {}): Drama => ({
  ...{ task_id, task_type: DOMESTIC, name, about, cover, episodes },
  ...more,
});

const DRAMAS = [
  drama(9001, '归来仍是少年', '都市 · 逆袭', 'morning', 24),
  drama(9002, '雨巷深处有人家', '年代 · 家庭', 'lane', 100),
  drama(9003, '掌柜的猫会算账', '古装 · 轻喜', 'nap', 12, { proposed: 4, isSlow: true }),
  drama(9004, 'The Last Train Home', '海外 · 悬疑', 'train', 12, { task_type: OVERSEAS }),
  drama(9005, 'Midnight Noodles', '海外 · 治愈', 'noodles', 30, { task_type: OVERSEAS }),
  drama(9006, '一碗面的约定', '都市 · 情感 · 即将上线', 'noodles', 0),
  drama(9007, '眨眼之间', '悬疑 · 即将下架', 'blink', 18, { isWithdrawn: true }),
];

/** What a remix of it shows. */
export function filmOfDrama(taskId: unknown) {
  const found = DRAMAS.find(({ task_id }) => task_id === taskId);
  return found && `${found.cover}.mp4`;
}

const MEBIBYTE = 1024 * 1024;
/** On everybody's cloud drive. */
const FILES = 16;
const SLOW_MS = 5000;

const countTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
const sizeOf = (number: number) => (18 + (number % 7)) * MEBIBYTE;

function listEpisodes(call: Pick<Call, 'request'>, { task_id, task_type, cover, episodes, proposed = 0 }: Drama) {
  const addressOf = (number: number) => sample(call, `${cover}.mp4?drama=${task_id}&episode=${number}`);
  return countTo(episodes).map((number) =>
    task_type === OVERSEAS
      ? { chapter_sort: number, chapter_material: addressOf(number) }
      : {
          ...{ sort_id: number, play_url: addressOf(number), baidu_wp_path: '', file_name: '' },
          ...{ size: sizeOf(number), selected: number <= proposed },
        },
  );
}

/** The files behind a cloud drive's link. */
function listFiles(link: string) {
  followLink(link);
  const names = countTo(FILES).map((number) => `第${String(number).padStart(2, '0')}集.mp4`);
  return names.map((file_name, index) => ({
    ...{ sort_id: 0, baidu_wp_path: `/短剧/${file_name}`, file_name },
    size: String(sizeOf(index)),
  }));
}

async function findMaterial(call: Call) {
  const { task_id, task_type, baidu_material = '', episodes } = call.body;
  if (!task_id) return { baidu_material, selected_episode: listFiles(baidu_material) };
  const found = DRAMAS.find((known) => known.task_id === task_id);
  if (!found) throw new Refusal('没有找到这部短剧');
  if (found.isSlow) await wait(SLOW_MS);
  if (found.isWithdrawn) throw new Refusal('这部短剧已下架，请重新选择');
  if (task_type !== OVERSEAS) return { baidu_material, selected_episode: listEpisodes(call, found) };
  // Only the page that found an overseas drama knows where its episodes are.
  if (!Array.isArray(episodes) || episodes.length === 0) throw new Refusal('缺少海外剧集地址');
  const rest = { baidu_wp_path: '', file_name: '', size: '0' };
  return { baidu_material, selected_episode: episodes.map((episode) => ({ ...episode, ...rest })) };
}

/** Short dramas: the sibling product's pages find them, the workbench gets their episodes. */
export function registerDramas(app: FastifyInstance, api: Api) {
  api.post('/api/v1/ai_feed/material', findMaterial);
  app.get('/s/dramas.json', async (request) =>
    DRAMAS.map((found) => ({
      ...{ task_id: found.task_id, task_type: found.task_type, name: found.name, about: found.about },
      cover: found.cover,
      episodes: listEpisodes({ request }, found),
    })),
  );
}
