import { isStoryTaskType } from '../ai-story/storyTaskTypes';
import type { NumberOrText } from '../core/api/call';
import { isPageBuilt } from '../core/builtPages';
import { getConfig } from '../core/config';
import type { PageRoute } from '../core/openPage';
import { TASK_TYPES } from '../core/taskTypes';

const page = (pathname: string): PageRoute => ({ pathname });
const pageForType = (pathname: string) => (clipType: NumberOrText) => ({ pathname, params: { clipType } });

const uploadVideo = pageForType('/(videoClip)/uploadVideo');
const generateVideo = pageForType('/(videoClip)/ai-video-generate');

/** Tool number → the first page of the tool. */
const TOOL_ROUTES: { [toolType: number]: PageRoute | ((toolType: NumberOrText) => PageRoute) } = {
  1: uploadVideo,
  2: uploadVideo,
  3: uploadVideo,
  4: uploadVideo,
  5: uploadVideo,
  6: page('/(videoClip)/ai-dub-pre'),
  7: page('/(videoClip)/ai-text-rewrite-pre'),
  8: uploadVideo,
  9: uploadVideo,
  10: page('/(videoClip)/hight-mix'),
  11: uploadVideo,
  13: page('/(videoClip)/ai-title-pre'),
  14: pageForType('/(videoClip)/original-pre'),
  16: page('/(novel)/aiRoll'),
  17: page('/(novel)/aiChat'),
  18: page('/(novel)/aiAnime'),
  19: page('/(videoClip)/narration'),
  20: pageForType('/(videoClip)/ai-narrate-rewrite-pre'),
  21: page('/(novel)/feedingVideo'),
  22: page('/(oversea)/high-mix'),
  23: page('/(oversea)/narration'),
  24: page('/(batch)/batchUploadCreate'),
  35: page('/(novel)/imageText'),
  36: page('/(novel)/ai-text-rewrite-pre'),
  115: pageForType('/(novel)/aiAnime'),
  164: (templateId) => ({
    pathname: '/(videoClip)/template-detail',
    params: { templateId, templateTitle: 'AI电商' },
  }),
  170: generateVideo,
  171: generateVideo,
  172: generateVideo,
  [TASK_TYPES.COPYWRITING_EXTRACT]: page('/(copywriting)/extract'),
  [TASK_TYPES.VIDEO_GENERATE]: {
    pathname: '/(videoGen)/config',
    params: { clipType: TASK_TYPES.VIDEO_GENERATE, fresh: '1' },
  },
  [TASK_TYPES.DRAMA_SHOP]: pageForType('/(shop)/drama-home'),
  [TASK_TYPES.AI_SHORT_DRAMA]: pageForType('/(shop)/ai-short-drama'),
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: pageForType('/(shop)/viral-replicate-home'),
  [TASK_TYPES.AI_SHOP]: pageForType('/(shop)/ai-shop'),
  [TASK_TYPES.AI_COMIC]: pageForType('/(shop)/ai-comic'),
};

function findRoute(toolType: NumberOrText): PageRoute | null {
  if (isStoryTaskType(toolType)) return getConfig().aiStory?.enabled ? page('/(shop)/ai-story') : null;
  if (!Object.hasOwn(TOOL_ROUTES, toolType)) return null;
  const route = TOOL_ROUTES[Number(toolType)];
  return typeof route === 'function' ? route(toolType) : (route ?? null);
}

/** Where a tool begins. Null when the app does not have the tool, or not yet. */
export function getRouteConfig(toolType: NumberOrText) {
  const route = findRoute(toolType);
  return route && isPageBuilt(route.pathname) ? route : null;
}

export const isToolSupported = (toolType: NumberOrText) => getRouteConfig(toolType) !== null;
