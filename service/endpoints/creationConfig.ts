import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Api, Call } from '../api.ts';
import { getPackagingRules, TOPICS } from '../packaging.ts';
import { listMusic, listVoices } from '../toolOptions.ts';

const EDITING_TECHNIQUES = ['高潮前置', '悬念倒叙', '冲突集锦'];
const NARRATION_STYLES = ['悬疑紧张', '幽默吐槽', '情感共鸣'];

const STYLES: { [taskType: number]: object | undefined } = {
  [TASK_TYPES.HIGH_MIX]: { editing_technique_list: EDITING_TECHNIQUES },
  [TASK_TYPES.ORIGINAL_NARRATION]: { explanation_style_list: NARRATION_STYLES },
  [TASK_TYPES.OVERSEAS_HIGH_MIX]: { editing_technique_list: EDITING_TECHNIQUES },
};

/** Contains no options for which the app's built-in ones suffice. */
function getCreationConfig(call: Call) {
  const taskType = Number(call.query.task_type);
  return {
    voice_list: listVoices(call),
    background_music_list: listMusic(call).flatMap(({ use_ai, ...track }) => (use_ai ? [] : track)),
    recommend_topic_type: TOPICS,
    ...STYLES[taskType],
    deduplicationV20: getPackagingRules(taskType),
  };
}

export function registerCreationConfig(api: Api) {
  api.get('/api/system/creation/config', getCreationConfig);
  api.get('/api/deduplication/v2/config', () => getPackagingRules(TASK_TYPES.PACKAGING));
}
