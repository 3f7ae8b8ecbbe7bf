import type { NumberOrText } from '../core/api/call';
import { getConfig } from '../core/config';
import type { PageRoute } from '../core/navigation/openPage';
import { getTool, isStoryTaskType, STORY_PAGE } from '../core/tools';

/** Where a tool begins. Null when the app does not have the tool, or not yet. */
export function getRouteConfig(taskType: NumberOrText): PageRoute | null {
  const { page = null, getParams, isInner } = getTool(taskType) ?? {};
  const isOpen = page !== STORY_PAGE || (isStoryTaskType(taskType) && getConfig().aiStory?.enabled);
  return page && isOpen && !isInner ? { pathname: page, params: getParams?.(taskType) } : null;
}

export const isToolSupported = (taskType: NumberOrText) => getRouteConfig(taskType) !== null;
