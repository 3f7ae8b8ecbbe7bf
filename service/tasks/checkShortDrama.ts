import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid, isAddress } from '../forms.ts';

const CHOICES = ['model', 'duration', 'resolution', 'ratio'];

function checkShortDrama(request: Call['body']) {
  const { prompt, model_options = {}, video_count } = request.ai_short_story_options ?? {};
  assertValid(prompt?.trim(), '请填写创意描述');
  assertValid(CHOICES.every((field) => model_options[field]) && video_count > 0, '请选择视频模型与参数');
  for (const field of ['image_urls', 'audio_urls', 'video_urls']) {
    const addresses = request[field];
    assertValid(Array.isArray(addresses) && addresses.every(isAddress), '素材地址无效，请重新上传');
  }
}

export const SHORT_DRAMA_CHECKS = { [TASK_TYPES.AI_SHORT_DRAMA]: [checkShortDrama] };
