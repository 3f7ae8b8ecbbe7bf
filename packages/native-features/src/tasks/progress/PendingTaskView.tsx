import { router, useNavigation } from 'expo-router';
import { useState } from 'react';
import { useLoadingCard } from '../../components/loading/loadingCard';
import {
  replaceAfterAiVideoTaskSubmit,
  resolveDramaWorkbenchMultiTaskFrom,
  type SubmitAnswer,
} from '../../creation/afterSubmit';
import { CreationFailed } from '../../creation/CreationFailed';
import { useCreation } from '../../creation/useCreation';
import { useVideoTaskStore } from '../../creation/useVideoTaskStore';
import { submitPendingTask } from './submitPendingTask';

/** Creates the task that batch upload left behind. */
export function PendingTaskView() {
  const navigation = useNavigation<{ setParams: (params: { taskId: string }) => void }>();
  const [pending] = useState(() => useVideoTaskStore.getState().getPendingTask());

  function follow(answer: SubmitAnswer) {
    const taskType = Number(pending?.params.task_type);
    const from = resolveDramaWorkbenchMultiTaskFrom(taskType, answer);
    if (from) replaceAfterAiVideoTaskSubmit(answer, { taskType, from });
    else if (answer.data?.task_ids?.length) router.dismissTo('/(tabs)/portfolio');
    else navigation.setParams({ taskId: String(answer.data?.task_id) });
  }

  const { start, isBusy, failure } = useCreation({
    submit: () => submitPendingTask(pending),
    follow,
    startsAtOnce: true,
  });
  useLoadingCard(isBusy, '加载中...');
  return failure ? <CreationFailed failure={failure} onRetry={start} /> : null;
}
