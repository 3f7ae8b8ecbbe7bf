import { useEffect, useState } from 'react';
import { getTaskDetailApi } from '../core/api/taskApi';

export type FinishedVideo = { url: string; cover?: string };

type ResultState = { status: 'loading' } | { status: 'failed' } | { status: 'ready'; videos: FinishedVideo[] };

async function loadResult(taskId: string): Promise<ResultState> {
  if (!taskId) return { status: 'failed' };
  try {
    const { task } = (await getTaskDetailApi({ task_id: taskId })).data;
    const videos = (task.video_list ?? []).map((url, index) => ({ url, cover: task.cover_list?.[index] }));
    return { status: 'ready', videos };
  } catch (error) {
    console.warn('The finished videos did not load', error);
    return { status: 'failed' };
  }
}

/** The videos that a task has made. */
export function useBatchResult(taskId: string) {
  const [result, setResult] = useState<ResultState>({ status: 'loading' });
  const [attempt, setAttempt] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt is a load
  useEffect(() => {
    const visit = new AbortController();
    void loadResult(taskId).then((next) => {
      if (!visit.signal.aborted) setResult(next);
    });
    return () => visit.abort();
  }, [taskId, attempt]);

  function reload() {
    setResult({ status: 'loading' });
    setAttempt(attempt + 1);
  }
  return { result, reload };
}
