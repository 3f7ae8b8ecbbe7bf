import { findTooLongProblem } from '../core/texts/textLimit';
import { showToast } from '../core/toast';

const MIN_LENGTH = 500;

/**
 * A chapter that gives no video is not sent, and the user is told why. One that was laid out has no limit: it grew by
 * that.
 */
export function hasRightLength(chapter: string, limit = Number.POSITIVE_INFINITY) {
  const problem =
    chapter.length < MIN_LENGTH ? '请输入或粘贴500字以上的小说章节' : findTooLongProblem(chapter, limit, '小说章节');
  if (problem) showToast(problem);
  return !problem;
}
