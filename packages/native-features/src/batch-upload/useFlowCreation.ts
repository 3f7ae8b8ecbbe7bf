import { showToast } from '../core/toast';
import { isWebUrl } from '../core/utils/urls';
import { CreationError } from '../creation/creationResult';
import { startBatchUpload } from '../creation/handOff';
import { useCreation } from '../creation/useCreation';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import { createFlowTask, openFlowTask } from './createFlowTask';
import { readFlowTask } from './flowTask';

const NO_UPLOADS = new Map();

/** Returns a function that creates the task, or opens the upload page if the form has local files. */
export function useFlowCreation(getHandOff: () => VideoTaskHandOff | undefined, createdToast = '') {
  const { start } = useCreation({ busyText: '创建任务中' });

  return () => {
    const handOff = getHandOff();
    if (handOff && !handOff.videoUrls.every(isWebUrl)) return startBatchUpload(handOff);
    const task = handOff && readFlowTask(handOff);
    start({
      async submit(withId) {
        if (!task) throw new CreationError('任务创建失败，请重试');
        return createFlowTask(task, NO_UPLOADS, withId);
      },
      onCreated(response) {
        if (createdToast) showToast(createdToast);
        if (task) openFlowTask(response, task);
      },
    });
  };
}
