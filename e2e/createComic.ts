import type { Page } from '@playwright/test';
import type { Service } from '../service/startService';
import { finishTasks } from '../service/tasks/taskProgress';
import { signIn } from './signIn';

const CHAPTER = '雨夜里，林晚推开书店的门。“你终于回来了。”顾沉说。\n'.repeat(20);
const INPUT = {
  novel_text: `${CHAPTER}阿福在睡觉。`,
  aspect_ratio: '3:4',
  art_style: 'cartoon',
  style_image_url: 'https://cdn.test/cartoon.jpg',
};

/** Signs in a user who has a comic with these finished steps. Returns the id of its task. */
export async function createComic(page: Page, service: Service, confirmedSteps: Record<string, unknown>[] = []) {
  const { ticket } = await signIn(page, service.url);
  const post = async (path: string, body: unknown) => {
    const headers = { 'content-type': 'application/json', 'x-ticket': ticket };
    await fetch(`${service.url}/api/ai/comic/${path}`, { method: 'POST', headers, body: JSON.stringify(body) });
    finishTasks(service.database);
  };
  await post('task/create', INPUT);
  const task_id = service.database.data.tasks[0]?.task_id;
  for (const step of confirmedSteps) await post('step/submit', { task_id, ...step });
  return task_id;
}
