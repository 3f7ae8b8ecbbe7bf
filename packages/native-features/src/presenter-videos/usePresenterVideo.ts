import { useFlowCreation } from '../batch-upload/useFlowCreation';
import { showToast } from '../core/toast';
import { TASK_TYPES } from '../core/tools';
import { useVideoChoice } from '../video-models/useVideoChoice';
import { usePresenterSetup } from './presenterSetup';
import { buildPresenterHandOff, findPresenterProblem, isPipEnabled } from './presenterTask';
import { useApplyPicked } from './useApplyPicked';
import { useStoryboard } from './useStoryboard';
import { useVideoGenStore } from './useVideoGenStore';

/** The form of 口播数字人, and the creation of its task. */
export function usePresenterVideo() {
  const { data: setup, error, isError, isFetching, refetch } = usePresenterSetup();
  useApplyPicked(setup !== undefined);
  const copywriting = useVideoGenStore(({ copywritingText }) => copywritingText);
  const form = useVideoGenStore(({ formData }) => formData);
  const isPipOn = setup !== undefined && isPipEnabled(setup, form);
  const storyboard = useStoryboard(isPipOn);
  const video = useVideoChoice(TASK_TYPES.VIDEO_GENERATE);

  const draft = setup && { setup, form, copywriting, storyboard: isPipOn ? storyboard : undefined };
  const startCreation = useFlowCreation(
    () => draft && video.choice && buildPresenterHandOff(draft, video.choice),
    '任务创建成功',
  );
  return {
    /** Undefined until it has loaded. */
    setup,
    hasFailed: !setup && isError && !isFetching,
    error,
    reload: () => void refetch(),
    storyboard,
    video,
    /** Requires a login, which also loads the user's own digital humans and voices. */
    create() {
      const problem = draft && findPresenterProblem(draft, video.choice);
      if (problem) showToast(problem);
      else startCreation();
    },
  };
}
