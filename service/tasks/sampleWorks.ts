import type { Memory, Task } from '../world.ts';
import { createTask } from './createTask.ts';

const MINUTE_MS = 60_000;

type Work = Pick<Task, 'task_type' | 'name'> & Partial<Task>;

const WORKS: Work[] = [
  { task_type: 10, name: '高燃混剪' },
  { task_type: 4, name: '智能包装' },
  { task_type: 193, name: '口播视频' },
  { task_type: 301, name: 'AI写真' },
  { task_type: 17, name: '对话推文' },
  { task_type: 14, name: '智能剪辑', outcome: 'failure' },
  { task_type: 2, name: '文案提取' },
  { task_type: 22, name: '海外高燃混剪' },
  { task_type: 225, name: 'AI带货', outcome: 'question' },
  { task_type: 209, name: 'AI短剧' },
  { task_type: 6, name: '智能配音' },
  { task_type: 8, name: '无痕字幕消除', outcome: 'refusal' },
  // Videos whose address has expired, or leads nowhere.
  { task_type: 9, name: '视频已过期', film: 'expired.mp4' },
  { task_type: 9, name: '视频已丢失', film: 'missing.mp4' },
  { task_type: 21, name: '投喂视频', list_source: 1 },
];

/** Fills a user's portfolio with finished works of every kind. */
export function addSampleWorks({ world, save }: Memory, passid: number, count: number) {
  const now = Date.now();
  const works = Array.from({ length: count }, (_, index) => {
    const work = WORKS[index % WORKS.length] as Work;
    const submittedAt = now - (index + 1) * MINUTE_MS;
    return createTask({ passid, submittedAt, ...work, name: `${work.name} ${index + 1}` });
  });
  world.tasks.push(...works);
  save();
}
