import { useRef } from 'react';
import { CreationStop } from '../creation/createTask';
import { useCreation } from '../creation/useCreation';
import { AI_COMIC_STATUS, type AiComicImportInput } from './aiComicApi';
import type { ComicSubmission } from './comicSubmissions';

/** `input`: what the comic is made of, where that has changed. */
export type OnAccepted = (taskId: string, input?: AiComicImportInput) => void;

/** Hands in one step after another, until the service has taken one. */
export function useSubmission(onAccepted: OnAccepted) {
  const asked = useRef<ComicSubmission>(null);
  const { start, isBusy } = useCreation({
    async submit() {
      if (!asked.current) throw new CreationStop('');
      const { send, taskId, failure } = asked.current;
      const { status, error_message, task_id = taskId } = (await send()).data;
      if (status === AI_COMIC_STATUS.FAILED || !task_id) throw new CreationStop(error_message || failure);
      return { data: { task_id } };
    },
    follow: ({ data }) => data?.task_id && onAccepted(data.task_id, asked.current?.input),
  });
  return {
    isBusy,
    submit(submission: ComicSubmission) {
      asked.current = submission;
      void start();
    },
  };
}
