import type { TaskDetail } from '../../core/api/taskRecords';
import type { PageRoute } from '../../core/navigation/openPage';
import { isRecord } from '../../core/utils/records';
import { findStory, safeParseTaskExtra } from '../../creation/taskExtra';

/** The story page, filled in as the task was; null when the task does not tell how that was. */
export function createStoryRetryRoute({ task_type = 0, extra }: TaskDetail): PageRoute | null {
  const known = safeParseTaskExtra(extra);
  if (!findStory(task_type, known)) return null;
  const { ai_story_options, bg_sound_options } = known;
  const payload = { task_type, ai_story_options, ...(isRecord(bg_sound_options) && { bg_sound_options }) };
  return { pathname: '/(shop)/ai-story', params: { storyRetry: JSON.stringify(payload) } };
}
