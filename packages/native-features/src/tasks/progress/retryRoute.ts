import { isStoryTaskType } from '../../ai-story/storyTaskTypes';
import type { TaskDetail } from '../../core/api/taskApi';
import type { PageRoute } from '../../core/openPage';
import { isCopywriting, TASK_TYPES } from '../../core/taskTypes';
import { safeParseTaskExtra } from '../../creation/taskExtra';
import { isVideoGeneration } from '../../video-generation/videoFields';
import { createStoryRetryRoute } from './storyRetry';

const MADE_WITH_TEMPLATE = 1;
const SHOP_TEMPLATE = 125;
/** The tools that start by importing one video. */
const SINGLE_VIDEO_TOOLS = [1, 2, 3, 4, 5, 8, 9, 11];

/** The page of each other tool. Those that serve several tools are told which one is meant. */
const TOOL_PAGES: { [taskType: number]: PageRoute | undefined } = {
  6: { pathname: '/(videoClip)/ai-dub-pre', params: { clipType: '6' } },
  7: { pathname: '/(videoClip)/ai-text-rewrite-pre', params: { clipType: '7' } },
  10: { pathname: '/(videoClip)/hight-mix' },
  13: { pathname: '/(videoClip)/ai-title-pre' },
  14: { pathname: '/(videoClip)/original-pre' },
  16: { pathname: '/(novel)/aiRoll' },
  17: { pathname: '/(novel)/aiChat' },
  18: { pathname: '/(novel)/aiAnime', params: { clipType: '18' } },
  19: { pathname: '/(videoClip)/narration' },
  20: { pathname: '/(videoClip)/ai-narrate-rewrite-pre', params: { clipType: '20' } },
  21: { pathname: '/(novel)/feedingVideo', params: { clipType: '21' } },
  22: { pathname: '/(oversea)/high-mix', params: { clipType: '22' } },
  23: { pathname: '/(oversea)/narration', params: { clipType: '23' } },
  24: { pathname: '/batchUploadCreate' },
  36: { pathname: '/(novel)/ai-text-rewrite-pre' },
  115: { pathname: '/(novel)/aiAnime', params: { clipType: '115' } },
};

/** These fill their form with what the task was made of. */
const SHOP_PAGES: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.DRAMA_SHOP]: '/(shop)/drama-home',
  [TASK_TYPES.AI_SHORT_DRAMA]: '/(shop)/ai-short-drama',
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: '/(shop)/viral-replicate-home',
  [TASK_TYPES.AI_SHOP]: '/(shop)/ai-shop',
};

/** The page that made a failed task, filled in as far as the tool can be; a text says why there is none. */
export function getRetryRoute(task: TaskDetail | undefined): PageRoute | string {
  if (!task) return '重试失败：任务信息不存在';
  const { task_id, task_type = 0, category_id, original_text = '', extra } = task;
  if (isStoryTaskType(task_type)) return createStoryRetryRoute(task) ?? '重试失败：任务参数不存在';
  // Before the templates: the service counts these among them.
  if (isVideoGeneration(task_type))
    return { pathname: '/(videoClip)/ai-video-generate', params: { clipType: String(task_type), taskExtra: extra } };
  if (task_type === TASK_TYPES.DIGITAL_HUMAN_CREATE) return { pathname: '/(digitalHuman)/upload' };
  if (task_type === SHOP_TEMPLATE) return { pathname: '/(shop)/shop-detail', params: { taskExtra: extra } };
  if (task_type === TASK_TYPES.VIDEO_GENERATE || isCopywriting(task_type)) {
    if (!original_text && !isCopywriting(task_type)) return '重试失败：缺少文案内容';
    const retryStep = isCopywriting(task_type) ? String(task_type) : undefined;
    return {
      pathname: '/(videoGen)/config',
      params: { copywriting: original_text.trim(), clipType: String(TASK_TYPES.VIDEO_GENERATE), retryStep },
    };
  }
  if (category_id === MADE_WITH_TEMPLATE) {
    const { name: templateTitle = '', template_video_url: templateUrl = '' } = task;
    return {
      pathname: '/(videoClip)/template-detail',
      params: { templateId: String(task_type), templateTitle, templateUrl, taskExtra: extra },
    };
  }
  if (SINGLE_VIDEO_TOOLS.includes(task_type))
    return { pathname: '/(videoClip)/uploadVideo', params: { clipType: String(task_type) } };
  if (task_type === TASK_TYPES.AI_COMIC) return { pathname: '/(shop)/ai-comic', params: { taskId: task_id } };
  const pathname = SHOP_PAGES[task_type];
  if (pathname) return { pathname, params: { clipType: String(task_type), taskExtra: extra } };
  const page = TOOL_PAGES[task_type];
  if (!page) return '重试失败：不支持的任务类型';
  const { texts } = safeParseTaskExtra(extra);
  return typeof texts === 'string' ? { ...page, params: { ...page.params, texts } } : page;
}
