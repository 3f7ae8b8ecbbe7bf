import { randomInt } from 'node:crypto';
import { getTool } from '../../packages/native-features/src/core/tools.ts';
import { findStory } from '../families/stories.ts';
import { findTemplate } from '../families/templateSamples.ts';
import type { Task } from '../world.ts';

export const MADE_WITH_TEMPLATE = 1;
const DRAMA = 2;
/** The portfolio's categories, and which tools' works lie there. The second one takes the rest. */
const CATEGORIES = [
  { id: MADE_WITH_TEMPLATE, name: 'AI视频', taskTypes: [192, 193, 255, 256, 257, 258, 259, 260, 261, 301] },
  { id: DRAMA, name: '推剧', taskTypes: [] },
  { id: 3, name: '推文', taskTypes: [16, 17, 18, 21, 36] },
  { id: 4, name: '海外', taskTypes: [15, 22, 23] },
  { id: 5, name: '漫改', taskTypes: [115, 209, 240] },
  { id: 6, name: '电商', taskTypes: [208, 212, 225] },
];
const findCategory = (taskType: number) =>
  CATEGORIES.find(({ taskTypes }) => taskTypes.some((known) => known === taskType))?.id ?? DRAMA;
export const getCategoryName = (category: number) => CATEGORIES.find(({ id }) => id === category)?.name;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const getOptions = (request: Task['request']) => Object.values(request).filter(isRecord);

/** Some tools make several videos at once. The number stands in their option record. */
export const countVideos = (request: Task['request']) =>
  Math.max(1, ...getOptions(request).map(({ video_count }) => Number(video_count) || 1));

/** The words that it was made of, for another try. */
export const getOriginalText = (request: Task['request']) =>
  getOptions(request)
    .map(({ original_text, text }) => original_text ?? text)
    .find((text) => typeof text === 'string');

/** What the app notes of a task for itself. */
export function readExtra({ extra }: { extra?: unknown }) {
  try {
    return { ...JSON.parse(String(extra)) };
  } catch {
    return {};
  }
}

const OPENING_LENGTH = 12;

/** Of many works made of texts, each is known by its own. */
function getOpening({ texts }: { texts?: unknown }) {
  const [line = ''] = String(texts ?? '')
    .trim()
    .split('\n');
  return line.length > OPENING_LENGTH ? `${line.slice(0, OPENING_LENGTH)}…` : line;
}

const getName = (request: Task['request'], taskType: number) =>
  String(
    [request.video_options, request.novel_options].map((options) => isRecord(options) && options.name).find(Boolean) ||
      getOpening(readExtra(request)) ||
      request.title ||
      findTemplate(taskType)?.name ||
      findStory(taskType)?.display_name ||
      getTool(taskType)?.name ||
      'AI作品',
  );

/** A task that is about to start. */
export function createTask({ passid, task_type, ...given }: Pick<Task, 'passid' | 'task_type'> & Partial<Task>): Task {
  const request = given.request ?? {};
  return {
    task_id: String(randomInt(10 ** 9, 10 ** 10)),
    passid,
    task_type,
    name: getName(request, task_type),
    category_id: findCategory(task_type),
    extra: String(request.extra ?? ''),
    request,
    submittedAt: Date.now(),
    outcome: 'success',
    list_source: 0,
    ...given,
  };
}
