import { showToast } from '../core/toast';
import { isWebAddress } from '../core/values/addresses';
import { hasMade } from '../creation/afterSubmit';
import { CreationStop } from '../creation/creationEnd';
import { handOver } from '../creation/handOver';
import { useCreation } from '../creation/useCreation';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import { createFlowTask, followFlowTask } from './createFlowTask';
import { readFlowTask } from './flowTask';

const NOTHING_UPLOADED = new Map();

/** Makes a task of the page's form: at once when all its files are on the web, otherwise after their upload. */
export function useFlowCreation(getHandOff: () => VideoTaskHandOff | undefined, madeText = '') {
  const { start } = useCreation({ busyText: '创建任务中' });

  return () => {
    const handOff = getHandOff();
    if (handOff && !handOff.videoUrls.every(isWebAddress)) return handOver(handOff);
    const task = handOff && readFlowTask(handOff);
    start({
      async submit(sign) {
        const answer = task ? await createFlowTask(task, NOTHING_UPLOADED, sign) : {};
        if (!hasMade(answer)) throw new CreationStop('任务创建失败，请重试');
        return answer;
      },
      follow(answer) {
        if (madeText) showToast(madeText);
        if (task) followFlowTask(answer, task);
      },
    });
  };
}
