import type { NumberOrText } from '../core/api/call';
import { getConfig } from '../core/config';
import type { PageRoute } from '../core/navigation/openPage';
import { getTool, isStoryTaskType, STORY_PAGE } from '../core/tools';

/** The first page of a tool. Null if the app does not have the tool, or opens it only from other tools. */
export function getRouteConfig(taskType: NumberOrText): PageRoute | null {
  const { page = null, getParams, isInner } = getTool(taskType) ?? {};
  const isEnabled = page !== STORY_PAGE || (isStoryTaskType(taskType) && getConfig().aiStory?.enabled);
  return page && isEnabled && !isInner ? { pathname: page, params: getParams?.(taskType) } : null;
}

export const isToolSupported = (taskType: NumberOrText) => getRouteConfig(taskType) !== null;
