import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid, isAddress } from '../forms.ts';
import { checkPackaging } from '../packaging.ts';

type Request = Call['body'];

const MIN_LENGTH = 500;

function checkLength(text: unknown) {
  assertValid(typeof text === 'string' && text.length >= MIN_LENGTH, `小说章节不能少于${MIN_LENGTH}字`);
}

function checkTold({ novel_options = {}, voice_options, bg_sound_options, watermark_options }: Request) {
  checkLength(novel_options.text);
  assertValid(voice_options?.vid, '请选择配音员');
  assertValid(bg_sound_options && watermark_options, '缺少创作参数：背景音乐、水印');
}

function checkComic(request: Request) {
  checkTold(request);
  assertValid(request.video_options?.ratio, '请选择画面比例');
  assertValid(request.novel_options.image_style > 0, '请选择画风');
  checkPackaging(request);
}

/** Here the text is a JSON text within the request. */
const checkRead = (kind: string, check: (options: Request) => void) => (request: Request) => {
  const { novel_type, texts, novel_options = {} } = request.tweet_novel_options ?? {};
  assertValid(novel_type === kind, '推文类型不正确');
  // A pasted chapter may hold signs that end a line.
  assertValid(/^".*"$/s.test(texts), '小说章节格式不正确');
  checkLength(JSON.parse(texts));
  check(novel_options);
};

/** Videos that are made of a novel's chapter. */
export const NOVEL_CHECKS = {
  [TASK_TYPES.ROLLING_TEXT]: [checkRead('scroll', ({ bg_url }) => assertValid(isAddress(bg_url), '请选择主题模板'))],
  [TASK_TYPES.CHAT]: [
    checkRead('chat', ({ sender_left_name, sender_right_name }) =>
      assertValid(sender_left_name && sender_right_name, '请填写角色名称'),
    ),
  ],
  [TASK_TYPES.NOVEL_COMIC]: [checkComic],
  [TASK_TYPES.FEEDING_VIDEO]: [checkTold],
  [TASK_TYPES.NOVEL_ADAPTATION]: [checkComic],
};
