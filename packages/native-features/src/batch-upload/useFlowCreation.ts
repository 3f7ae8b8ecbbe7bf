import { useRef } from 'react';
import { useLoadingCard } from '../components/loading/loadingCard';
import { isWebAddress } from '../core/addresses';
import { showToast } from '../core/toast';
import { hasMade } from '../creation/afterSubmit';
import { CreationStop } from '../creation/createTask';
import { handOver } from '../creation/handOver';
import { useCreation } from '../creation/useCreation';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import { createFlowTask, followFlowTask } from './createFlowTask';
import { readFlowTask } from './flowTask';

const NOTHING_UPLOADED = new Map();

/** Makes a task of the page's form: at once when all its files are on the web, otherwise after their upload. */
export function useFlowCreation(getHandOff: () => VideoTaskHandOff | undefined, madeText = '') {
  /** By the last press: a login that comes between makes the page load anew. */
  const asked = useRef<VideoTaskHandOff>(undefined);
  const getTask = () => asked.current && readFlowTask(asked.current);
  const { start, isBusy } = useCreation({
    async submit() {
      const task = getTask();
      const answer = task ? await createFlowTask(task, NOTHING_UPLOADED) : {};
      if (!hasMade(answer)) throw new CreationStop('任务创建失败，请重试');
      return answer;
    },
    follow(answer) {
      const task = getTask();
      if (madeText) showToast(madeText);
      if (task) followFlowTask(answer, task);
    },
  });
  useLoadingCard(isBusy, '创建任务中');

  return () => {
    const handOff = getHandOff();
    asked.current = handOff;
    if (!handOff || handOff.videoUrls.every(isWebAddress)) return start();
    handOver(handOff);
  };
}
