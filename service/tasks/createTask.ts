import { randomInt } from 'node:crypto';
import { getTool, STORY_TASK_TYPES, TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Task } from '../database.ts';
import { findStory } from '../endpoints/stories.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';

export const AI_VIDEO_CATEGORY = 1;
const DRAMA_CATEGORY = 2;
/** Task type of a template that `templateSamples` doesn't list. */
export const PORTRAIT = 301;

/** The portfolio's categories with their task types. 推剧 contains all other tasks. */
const CATEGORIES = [
  {
    id: AI_VIDEO_CATEGORY,
    name: 'AI视频',
    taskTypes: [
      TASK_TYPES.DIGITAL_HUMAN_CREATE,
      TASK_TYPES.VIDEO_GENERATE,
      ...Object.values(STORY_TASK_TYPES),
      PORTRAIT,
    ],
  },
  { id: DRAMA_CATEGORY, name: '推剧', taskTypes: [] },
  {
    id: 3,
    name: '推文',
    taskTypes: [
      TASK_TYPES.ROLLING_TEXT,
      TASK_TYPES.CHAT,
      TASK_TYPES.NOVEL_COMIC,
      TASK_TYPES.FEEDING_VIDEO,
      TASK_TYPES.NOVEL_REWRITING,
    ],
  },
  {
    id: 4,
    name: '海外',
    taskTypes: [TASK_TYPES.OVERSEAS_ORIGINAL_NARRATION, TASK_TYPES.OVERSEAS_HIGH_MIX, TASK_TYPES.OVERSEAS_NARRATION],
  },
  { id: 5, name: '漫改', taskTypes: [TASK_TYPES.NOVEL_ADAPTATION, TASK_TYPES.AI_SHORT_DRAMA, TASK_TYPES.AI_COMIC] },
  { id: 6, name: '电商', taskTypes: [TASK_TYPES.DRAMA_SHOP, TASK_TYPES.HOT_VIDEO_REPLICATE, TASK_TYPES.AI_SHOP] },
];
const findCategory = (taskType: number) =>
  CATEGORIES.find(({ taskTypes }) => taskTypes.some((type) => type === taskType))?.id ?? DRAMA_CATEGORY;
export const getCategoryName = (category: number) => CATEGORIES.find(({ id }) => id === category)?.name;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const getOptions = (request: Task['request']) => Object.values(request).filter(isRecord);

/** Tools that can create several videos send `video_count` in one of their options. */
export const countVideos = (request: Task['request']) =>
  Math.max(1, ...getOptions(request).map(({ video_count }) => Number(video_count) || 1));

/** The text that the user entered. A retry fills it in again. */
export const getOriginalText = (request: Task['request']) =>
  getOptions(request)
    .map(({ original_text, text }) => original_text ?? text)
    .find((text) => typeof text === 'string');

/** `extra` is JSON text that only the app uses. */
export function readExtra({ extra }: { extra?: unknown }) {
  try {
    return { ...JSON.parse(String(extra)) };
  } catch {
    return {};
  }
}

const MAX_OPENING_LENGTH = 12;

/** Returns the beginning of the text that the user has submitted. It becomes the name of the task. */
function getOpening({ texts }: { texts?: unknown }) {
  const [line = ''] = String(texts ?? '')
    .trim()
    .split('\n');
  return line.length > MAX_OPENING_LENGTH ? `${line.slice(0, MAX_OPENING_LENGTH)}…` : line;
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

export function createTask({
  passid,
  task_type,
  ...overrides
}: Pick<Task, 'passid' | 'task_type'> & Partial<Task>): Task {
  const request = overrides.request ?? {};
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
    ...overrides,
  };
}
