import type { Ref } from 'react';
import { CaseSheet } from '../components/hotCases/CaseSheet';
import type { ExampleSheetHandle } from '../components/hotCases/ExampleSheet';
import type { AIVideoExample } from '../video-models/videoModelApi';
import { CLIP_TYPE_TO_TASK_TYPE } from './videoFields';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = CLIP_TYPE_TO_TASK_TYPE;

type MaterialDetailSheetProps = {
  ref?: Ref<ExampleSheetHandle<AIVideoExample>>;
  taskType?: number;
  onActionPress?: (example: AIVideoExample) => void;
};

/** Shows an example video with the prompt and the images that it was created from. */
export const MaterialDetailSheet = ({ ref, taskType = IMAGE_TO_VIDEO, onActionPress }: MaterialDetailSheetProps) => (
  <CaseSheet
    ref={ref}
    pictureTitle={taskType === TEXT_TO_VIDEO ? undefined : '参考图'}
    getPictures={({ cover_url, first_frame_url, last_frame_url }) =>
      taskType === FIRST_LAST_FRAME ? [first_frame_url, last_frame_url] : [cover_url]
    }
    promptTitle="灵感描述"
    actionText="去做同款"
    onTry={(example) => onActionPress?.(example)}
  />
);
