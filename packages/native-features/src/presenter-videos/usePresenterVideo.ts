import { useFlowCreation } from '../batch-upload/useFlowCreation';
import { showToast } from '../core/toast';
import { TASK_TYPES } from '../core/tools';
import { useVideoChoice } from '../video-models/useVideoChoice';
import { usePresenterSetup } from './presenterSetup';
import { buildPresenterHandOff, findPresenterProblem, isPipEnabled } from './presenterTask';
import { useApplyPicked } from './useApplyPicked';
import { useStoryboard } from './useStoryboard';
import { useVideoGenStore } from './useVideoGenStore';

/** 口播数字人: everything that goes into the video, up to its task. */
export function usePresenterVideo() {
  useApplyPicked();
  const { data: setup, error, isError, isFetching, refetch } = usePresenterSetup();
  const copy = useVideoGenStore(({ copywritingText }) => copywritingText);
  const form = useVideoGenStore(({ formData }) => formData);
  const hasScenes = setup !== undefined && isPipEnabled(setup, form);
  const storyboard = useStoryboard(hasScenes);
  const video = useVideoChoice(TASK_TYPES.VIDEO_GENERATE);

  const draft = setup && { setup, form, copy, storyboard: hasScenes ? storyboard : undefined };
  const create = useFlowCreation(
    () => draft && video.choice && buildPresenterHandOff(draft, video.choice),
    '任务创建成功',
  );
  return {
    /** Undefined until it is there. */
    setup,
    hasFailed: !setup && isError && !isFetching,
    error,
    reload: () => void refetch(),
    storyboard,
    video,
    /** A guest signs in before it: presenters and voices of their own come with the login. */
    make() {
      const problem = draft && findPresenterProblem(draft, video.choice);
      if (problem) showToast(problem);
      else create();
    },
  };
}
