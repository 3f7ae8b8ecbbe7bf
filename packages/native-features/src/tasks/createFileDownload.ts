import type { TaskDetail } from '../core/api/taskRecords';
import { queryClient } from '../core/requests/queryClient';
import { taskQuery } from './taskQuery';

/** Errors of downloads can be told apart only by their text. */
const isRejected = (error: unknown) => error instanceof Error && /\bHTTP 4\d\d\b/.test(error.message);

/**
 * Returns a function that downloads one of a task's files. Signed URLs expire: if the server rejects one, the function loads
 * the task again and repeats the download with the new URL.
 */
export function createFileDownload(
  taskId: string,
  urls: readonly string[],
  getUrls: (task: TaskDetail) => readonly string[] | undefined,
) {
  let currentUrls = urls;
  return async function downloadFile<Result>(index: number, download: (url: string) => Promise<Result>) {
    const url = currentUrls[index] ?? '';
    try {
      return await download(url);
    } catch (error) {
      if (!taskId || !isRejected(error)) throw error;
      const data = await queryClient.fetchQuery(taskQuery(taskId)).catch(() => undefined);
      currentUrls = (data && getUrls(data.task)) ?? currentUrls;
      const newUrl = currentUrls[index];
      if (!newUrl || newUrl === url) throw error;
      return download(newUrl);
    }
  };
}
