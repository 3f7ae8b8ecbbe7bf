import { openPage, replacePage } from '../../core/navigation/openPage';
import { TASK_TYPES } from '../../core/tools';
import type { HomeV2Item } from '../homeV2Data';
import { navigateToToolDirect, openWebPage, RETURN_WEB_PAGE } from '../toolNavigation';

const RETURN_TEMPLATE = 2;
const RETURN_TAB = 3;
/** The `tab_type` of the app's template tab. All others are tabs of the home. */
const TEMPLATE_TAB = 11;

/** The `storyStyle` of a short drama with real people. The default style is drawn. */
const LIVE_ACTION = 2;
/** Only the name tells the two kinds of short dramas apart. */
const isLiveActionDrama = ({ clip_type, name }: HomeV2Item) =>
  clip_type === TASK_TYPES.AI_SHORT_DRAMA && name?.includes('真人');

export type SwitchTab = (tabId: number) => void;

export const opensTemplateTab = ({ return_type, tab_type }: HomeV2Item) =>
  return_type === RETURN_TAB && tab_type === TEMPLATE_TAB;

/** Selects the tab if the caller is inside the tabbed home. Else opens the tabbed home as a page. */
export function openHomeTab(tabId?: number, onSwitchTab?: SwitchTab) {
  if (onSwitchTab && tabId !== undefined) onSwitchTab(tabId);
  else openPage({ pathname: '/(videoClip)/category', params: tabId ? { tabId } : {} });
}

/** Opens the tool, template, tab or web page of an item. */
export function navigateFromHomeV2Item(item: HomeV2Item, onSwitchTab?: SwitchTab) {
  const { return_type, return_url, clip_type = 0, tab_type, name = '' } = item;
  if (return_type === RETURN_WEB_PAGE) return openWebPage(return_url, name);
  if (return_type === RETURN_TEMPLATE)
    return openPage({
      pathname: '/(videoClip)/template-detail',
      params: { templateId: clip_type, templateTitle: name },
    });
  if (return_type !== RETURN_TAB)
    return navigateToToolDirect(clip_type, name, isLiveActionDrama(item) ? { storyStyle: LIVE_ACTION } : {});
  if (!opensTemplateTab(item)) return openHomeTab(tab_type, onSwitchTab);
  replacePage({ pathname: '/(tabs)/template' });
}
