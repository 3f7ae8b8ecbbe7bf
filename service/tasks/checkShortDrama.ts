import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid, isUrl } from '../forms.ts';

const REQUIRED_OPTIONS = ['model', 'duration', 'resolution', 'ratio'];

function checkShortDrama(request: Call['body']) {
  const { prompt, model_options = {}, video_count } = request.ai_short_story_options ?? {};
  assertValid(prompt?.trim(), '请填写创意描述');
  assertValid(REQUIRED_OPTIONS.every((field) => model_options[field]) && video_count > 0, '请选择视频模型与参数');
  for (const field of ['image_urls', 'audio_urls', 'video_urls']) {
    const urls = request[field];
    assertValid(Array.isArray(urls) && urls.every(isUrl), '素材地址无效，请重新上传');
  }
}

export const SHORT_DRAMA_CHECKS = { [TASK_TYPES.AI_SHORT_DRAMA]: [checkShortDrama] };
