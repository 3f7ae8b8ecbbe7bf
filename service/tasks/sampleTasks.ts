import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Database, Task } from '../database.ts';
import { createTask, PORTRAIT } from './createTask.ts';

const MINUTE_MS = 60_000;

type SampleTask = Pick<Task, 'task_type' | 'name'> & Partial<Task>;

const SAMPLE_TASKS: SampleTask[] = [
  { task_type: TASK_TYPES.HIGH_MIX, name: '高燃混剪', film: 'lane.mp4' },
  { task_type: TASK_TYPES.PACKAGING, name: '智能包装', film: 'noodles.mp4' },
  { task_type: TASK_TYPES.VIDEO_GENERATE, name: '口播视频' },
  { task_type: PORTRAIT, name: 'AI写真' },
  { task_type: TASK_TYPES.CHAT, name: '对话推文', film: 'nap.mp4' },
  { task_type: TASK_TYPES.ORIGINAL_NARRATION, name: '智能剪辑', outcome: 'failure' },
  { task_type: TASK_TYPES.TEXT_EXTRACTION, name: '文案提取' },
  { task_type: TASK_TYPES.OVERSEAS_HIGH_MIX, name: '海外高燃混剪', film: 'train.mp4' },
  { task_type: TASK_TYPES.AI_SHOP, name: 'AI带货', outcome: 'question' },
  { task_type: TASK_TYPES.AI_SHORT_DRAMA, name: 'AI短剧', film: 'tools/dramas/empress.mp4' },
  { task_type: TASK_TYPES.DUBBING, name: '智能配音' },
  { task_type: TASK_TYPES.SUBTITLE_REMOVAL, name: '无痕字幕消除', outcome: 'refusal' },
  // Videos whose URL has expired or doesn't exist.
  { task_type: TASK_TYPES.WATERMARK_REMOVAL, name: '视频已过期', film: 'expired.mp4' },
  { task_type: TASK_TYPES.WATERMARK_REMOVAL, name: '视频已丢失', film: 'missing.mp4' },
  { task_type: TASK_TYPES.FEEDING_VIDEO, name: '投喂视频', list_source: 1 },
];

/** Fills a user's portfolio with finished tasks of many tools. */
export function addSampleTasks({ data, save }: Database, passid: number, count: number) {
  const now = Date.now();
  const tasks = Array.from({ length: count }, (_, index) => {
    const sampleTask = SAMPLE_TASKS[index % SAMPLE_TASKS.length] as SampleTask;
    const submittedAt = now - (index + 1) * MINUTE_MS;
    return createTask({ passid, submittedAt, ...sampleTask, name: `${sampleTask.name} ${index + 1}` });
  });
  data.tasks.push(...tasks);
  save();
}

/** Task type → request, for result pages that no sample task opens. */
const OTHER_REQUESTS = {
  7: { parameters: '{"text":"她回来了。"}' },
  13: { title: '雨夜' },
  20: { video_options: { name: '雨夜' } },
  24: {},
  36: { novel_options: { text: '她回来了。' } },
  212: {},
};
const COMIC = {
  input: { aspect_ratio: '3:4', art_style: 'cartoon', novel_name: '雨夜', novel_text: '' },
  step: 3,
  characters: [],
  scenes: [],
  spentWords: [],
};

/** Adds at least one task for every result page. */
export function addTasksForAllPages(database: Database, passid: number) {
  const tasks = Object.entries(OTHER_REQUESTS).map(([type, request]) =>
    createTask({ passid, task_type: Number(type), request, submittedAt: 0 }),
  );
  database.data.tasks.push(...tasks, createTask({ passid, task_type: 240, submittedAt: 0, comic: COMIC }));
  addSampleTasks(database, passid, SAMPLE_TASKS.length);
}
