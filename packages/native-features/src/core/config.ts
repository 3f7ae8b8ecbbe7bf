import { settings } from 'platform/src/settings/settings';
import type { MineOptions, NativeFeaturesConfig, UploadVideoOptions } from './config.types';
import { installOptimizedRouterReplace } from './navigation/routerReplace';
import { defaultNativeFeaturesTheme, mergeNativeFeaturesTheme, type NativeFeaturesTheme } from './theme/theme';

export const DEFAULT_APP_NAME = '青梧映帧AI';
export const DEFAULT_APP_SLOGAN = '手指点一点，映帧秒出片~';
export const DEFAULT_HOST_SWITCH_PROJECT_NAME = 'nemb';
export const DEFAULT_APP_STORE_URL = 'https://apps.apple.com/app/id0000000000?action=write-review';

let config: NativeFeaturesConfig = {};
let theme: NativeFeaturesTheme = defaultNativeFeaturesTheme;

/** Replaces whole sections: a new section does not inherit fields from the previous one. */
export function configure(options: NativeFeaturesConfig) {
  installOptimizedRouterReplace();
  config = { ...config, ...options };
  if (options.theme) theme = mergeNativeFeaturesTheme(options.theme);
}

export const getConfig = () => config;
export const getTheme = () => theme;
/** For components. They don't update with the theme, as it is set before the first page renders. */
export const useNativeFeaturesTheme = () => theme;

export const getAppName = () => config.appName ?? DEFAULT_APP_NAME;
export const getAppSlogan = () => config.appSlogan ?? DEFAULT_APP_SLOGAN;
export const getAppStoreUrl = () => config.appStoreUrl ?? DEFAULT_APP_STORE_URL;
export const getIcpFilingNumber = () => config.icpFilingNumber ?? settings.filings.icp;
export const getHostSwitchProjectName = () => config.hostSwitchProjectName ?? DEFAULT_HOST_SWITCH_PROJECT_NAME;
export const getHuaweiMarketAppId = () => config.huaweiMarketAppId ?? '';
export const getHeaderDefaultRight = () => config.headerDefaultRight;

/** Replaces missing and null fields with defaults. */
export function withDefaults<Options extends object>(
  section: Partial<Options> | undefined,
  defaults: Partial<Options>,
): Options {
  const result: Partial<Options> = { ...section };
  for (const name in defaults) result[name] = result[name] ?? defaults[name];
  return result as Options;
}

export const getUploadVideoConfig = () =>
  withDefaults<UploadVideoOptions>(config.uploadVideo, {
    effectComparisonHeight: 500,
    effectComparisonPaddingBottom: 30,
  });

export const getUploadBackConfirmModalConfig = () => config.uploadBackConfirmModal ?? {};
export const getDialogsConfig = () => config.dialogs ?? {};
export const getLoadingConfig = () => config.loading ?? {};
export const getWebViewConfig = () => config.webview ?? {};
export const getVideoResultConfig = () => config.videoResult ?? {};
export const getPortfolioConfig = () => config.portfolio ?? {};

export const getVideoResultOnPromote = () => config.videoResult?.onPromote;
export const getVideoResultSubmitComment = () => config.videoResult?.submitCommentApi;

export const shouldShowDeleteAccount = () => config.settings?.showDeleteAccount ?? true;
export const shouldShowLogout = () => config.settings?.showLogout ?? true;
export const shouldShowProfileEdit = () => config.settings?.showProfileEdit ?? true;

export const getMineConfig = (): MineOptions => ({
  menu: {
    showIcons: config.mine?.menu?.showIcons ?? true,
    showAboutVersion: config.mine?.menu?.showAboutVersion ?? false,
  },
  showAboutUs: config.mine?.showAboutUs ?? true,
  showDevToolsInDev: config.mine?.showDevToolsInDev ?? false,
  webviewInsetBottom: config.mine?.webviewInsetBottom ?? false,
});

/** Props for the cancel buttons of dialogs. */
export function getDialogCancelButtonProps() {
  if (!config.dialogs?.useThemeForCancelButtons) return {};
  const { secondaryButtonColors, secondaryButtonTextColor } = theme.dialog;
  return {
    colors: secondaryButtonColors,
    style: { backgroundColor: secondaryButtonColors[0], borderWidth: 0, borderRadius: 9999 },
    textStyle: { color: secondaryButtonTextColor },
  };
}

export const isDeferredLoginToolType = (taskType: unknown) =>
  (config.deferredLoginToolTypes ?? []).some((deferredType) => deferredType === taskType);
