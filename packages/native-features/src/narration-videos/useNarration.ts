import { useFlowCreation } from '../batch-upload/useFlowCreation';
import { TASK_TYPES } from '../core/taskTypes';
import { showToast } from '../core/toast';
import { useVideoChoice } from '../video-generation/choice/useVideoChoice';
import { useNarrationSetup } from './narrationSetup';
import { buildNarrationHandOff, findNarrationProblem, isPipEnabled } from './narrationTask';
import { useStoryboard } from './useStoryboard';
import { useVideoGenStore } from './useVideoGenStore';

/** Everything that goes into a narration video, up to its task. */
export function useNarration() {
  const { data: setup, isError, isFetching, refetch } = useNarrationSetup();
  const copy = useVideoGenStore(({ copywritingText }) => copywritingText);
  const form = useVideoGenStore(({ formData }) => formData);
  const hasScenes = setup !== undefined && isPipEnabled(setup, form);
  const storyboard = useStoryboard(hasScenes);
  const video = useVideoChoice(TASK_TYPES.VIDEO_GENERATE);

  const narration = setup && { setup, form, copy, storyboard: hasScenes ? storyboard : undefined };
  const create = useFlowCreation(
    () => narration && video.choice && buildNarrationHandOff(narration, video.choice),
    '任务创建成功',
  );
  return {
    /** Undefined until it is there. */
    setup,
    hasFailed: !setup && isError && !isFetching,
    reload: () => void refetch(),
    storyboard,
    video,
    check() {
      const problem = narration && findNarrationProblem(narration, video.choice);
      if (problem) showToast(problem);
      return narration !== undefined && !problem;
    },
    create,
  };
}
