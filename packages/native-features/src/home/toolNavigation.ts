import { handleNavigateWithLogin } from '../account/loginGate';
import type { NumberOrText } from '../core/api/call';
import { isDeferredLoginToolType } from '../core/config';
import { openPage } from '../core/navigation/openPage';
import { showToast } from '../core/toast';
import { isWebUrl } from '../core/utils/urls';
import { getRouteConfig, isToolSupported } from './toolRoutes';

/** The `return_type` of an item that opens a web page instead of a tool. */
export const RETURN_WEB_PAGE = 4;

const WEB_PAGE_CONFIG = JSON.stringify({ statusBarFontDark: false, insetbottom: true, showTitleBar: false });

/** All other fields become parameters of the tool's page. */
type ToolNavigationOptions = {
  returnType?: number;
  returnUrl?: string;
  [param: string]: NumberOrText | undefined;
};

/** Opens a web page of the maker. Guests have to sign in first. */
export function openWebPage(url = '', title = '') {
  if (!isWebUrl(url)) return showToast('页面地址无效');
  const params = { uri: url, title, config: WEB_PAGE_CONFIG };
  handleNavigateWithLogin(() => openPage({ pathname: '/webview', params }));
}

const getToolName = (taskType: NumberOrText, toolName?: string) => toolName || `tool-${taskType}`;

/** Opens the page of a tool, or the web page in `returnUrl`. */
export function navigateToToolDirect(
  taskType: NumberOrText,
  toolName?: string,
  { returnType, returnUrl, ...extraParams }: ToolNavigationOptions = {},
) {
  if (returnType === RETURN_WEB_PAGE) return openWebPage(returnUrl, getToolName(taskType, toolName));
  const route = getRouteConfig(taskType);
  if (!route) return showToast('敬请期待');
  const open = () => openPage({ ...route, params: { ...route.params, ...extraParams } });
  if (isDeferredLoginToolType(taskType)) open();
  else handleNavigateWithLogin(open);
}

type ToolNavigatorOptions = {
  /** Called before the page opens. */
  onNavigate?: (taskType: NumberOrText, toolName: string) => void;
};

export function useToolNavigator({ onNavigate }: ToolNavigatorOptions = {}) {
  // The React compiler detects hooks by the hooks that they call. This one calls none.
  'use memo';
  return {
    isSupported: isToolSupported,
    navigateToTool(taskType: NumberOrText, toolName?: string, options?: ToolNavigationOptions) {
      onNavigate?.(taskType, getToolName(taskType, toolName));
      navigateToToolDirect(taskType, toolName, options);
    },
  };
}
