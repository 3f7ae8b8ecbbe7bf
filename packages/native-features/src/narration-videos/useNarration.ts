import { useRef } from 'react';
import { useFlowCreation } from '../batch-upload/useFlowCreation';
import { TASK_TYPES } from '../core/taskTypes';
import { showToast } from '../core/toast';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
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

  // After an expired login all that was loaded loads anew, while what was asked for is sent again.
  const asked = useRef<VideoTaskHandOff>(undefined);
  const create = useFlowCreation(() => asked.current, '任务创建成功');
  const narration = setup && { setup, form, copy, storyboard: hasScenes ? storyboard : undefined };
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
    create() {
      if (!narration || !video.choice) return;
      asked.current = buildNarrationHandOff(narration, video.choice);
      return create();
    },
  };
}
