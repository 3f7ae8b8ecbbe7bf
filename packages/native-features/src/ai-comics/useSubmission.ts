import { CreationStop } from '../creation/createTask';
import { useCreation } from '../creation/useCreation';
import { AI_COMIC_STATUS } from './aiComicApi';
import type { ComicSubmission } from './comicSubmissions';

/** Hands in one step after another, until the service has taken one. */
export function useSubmission(onAccepted: (taskId: string) => void) {
  const { start, isBusy } = useCreation({ busyText: '提交中…' });
  return {
    isBusy,
    submit: ({ send, taskId, failure }: ComicSubmission) =>
      start({
        async submit() {
          const { status, error_message, task_id = taskId } = (await send()).data;
          if (status === AI_COMIC_STATUS.FAILED || !task_id) throw new CreationStop(error_message || failure);
          return { data: { task_id } };
        },
        follow: ({ data }) => data?.task_id && onAccepted(data.task_id),
      }),
  };
}
