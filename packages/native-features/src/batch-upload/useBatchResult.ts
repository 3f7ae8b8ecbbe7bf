import { getTaskDetailApi } from '../core/api/taskApi';
import { useLoaded } from '../core/useLoaded';

export type FinishedVideo = { url: string; cover?: string };

async function loadVideos(task_id: string): Promise<FinishedVideo[]> {
  if (!task_id) throw new Error('There is no task');
  const { task } = (await getTaskDetailApi({ task_id })).data;
  return (task.video_list ?? []).map((url, index) => ({ url, cover: task.cover_list?.[index] }));
}

/** The videos that a task has made. */
export const useBatchResult = (taskId: string) => useLoaded('the finished videos', taskId, loadVideos);
