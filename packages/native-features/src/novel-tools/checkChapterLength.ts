import { getLengthErrorForToast } from '../core/texts/textLimit';
import { showToast } from '../core/toast';

const MIN_LENGTH = 500;

/** Shows a toast if the chapter is too short or too long. A formatted text has no limit, as line breaks were added. */
export function checkChapterLength(chapter: string, limit = Number.POSITIVE_INFINITY) {
  const problem =
    chapter.length < MIN_LENGTH
      ? '请输入或粘贴500字以上的小说章节'
      : getLengthErrorForToast(chapter, limit, '小说章节');
  if (problem) showToast(problem);
  return !problem;
}
