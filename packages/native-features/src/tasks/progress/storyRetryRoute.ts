import type { TaskDetail } from '../../core/api/taskRecords';
import type { PageRoute } from '../../core/navigation/openPage';
import { isRecord } from '../../core/utils/records';
import { findStory, safeParseTaskExtra } from '../../creation/taskExtra';

/** The story page with the input of a task. Null if its `extra` contains no story. */
export function createStoryRetryRoute({ task_type = 0, extra }: TaskDetail): PageRoute | null {
  const taskExtra = safeParseTaskExtra(extra);
  if (!findStory(task_type, taskExtra)) return null;
  const { ai_story_options, bg_sound_options } = taskExtra;
  const payload = { task_type, ai_story_options, ...(isRecord(bg_sound_options) && { bg_sound_options }) };
  return { pathname: '/(shop)/ai-story', params: { storyRetry: JSON.stringify(payload) } };
}
