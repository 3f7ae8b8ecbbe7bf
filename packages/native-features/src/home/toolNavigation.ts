import { handleNavigateWithLogin } from '../account/loginGate';
import type { NumberOrText } from '../core/api/call';
import { isDeferredLoginToolType } from '../core/config';
import { openPage } from '../core/navigation/openPage';
import { showToast } from '../core/toast';
import { isWebUrl } from '../core/utils/urls';
import { getRouteConfig, isToolSupported } from './toolRoutes';

/** The `return_type` of an item that stands for a web page instead of a tool. */
export const RETURN_WEB_PAGE = 4;

const WEB_PAGE_LOOK = JSON.stringify({ statusBarFontDark: false, insetbottom: true, showTitleBar: false });

/** Every further field becomes a parameter of the tool's page. */
type ToolNavigationOptions = {
  returnType?: number;
  returnUrl?: string;
  [param: string]: NumberOrText | undefined;
};

/** A web page of the maker, for signed-in users. */
export function openWebPage(address = '', title = '') {
  if (!isWebUrl(address)) return showToast('页面地址无效');
  const params = { uri: address, title, config: WEB_PAGE_LOOK };
  handleNavigateWithLogin(() => openPage({ pathname: '/webview', params }));
}

const nameOf = (taskType: NumberOrText, toolName?: string) => toolName || `tool-${taskType}`;

/** Opens what a tile stands for. */
export function navigateToToolDirect(
  taskType: NumberOrText,
  toolName?: string,
  { returnType, returnUrl, ...extraParams }: ToolNavigationOptions = {},
) {
  if (returnType === RETURN_WEB_PAGE) return openWebPage(returnUrl, nameOf(taskType, toolName));
  const route = getRouteConfig(taskType);
  if (!route) return showToast('敬请期待');
  const open = () => openPage({ ...route, params: { ...route.params, ...extraParams } });
  if (isDeferredLoginToolType(taskType)) open();
  else handleNavigateWithLogin(open);
}

type ToolNavigatorOptions = {
  /** Hears of every press before anything opens. */
  onNavigate?: (taskType: NumberOrText, toolName: string) => void;
};

export function useToolNavigator({ onNavigate }: ToolNavigatorOptions = {}) {
  // The compiler knows a hook by the hooks in it, and here are none.
  'use memo';
  return {
    isSupported: isToolSupported,
    navigateToTool(taskType: NumberOrText, toolName?: string, options?: ToolNavigationOptions) {
      onNavigate?.(taskType, nameOf(taskType, toolName));
      navigateToToolDirect(taskType, toolName, options);
    },
  };
}
