import { isTrustedPage } from './trustedPages';

/** The conditions under which the app accepts a request. */
type Permission = {
  /** Only from the maker's own pages. */
  isTrusted?: true;
  /** Only from the page in front. Pages below still run, and the user would think that the visible page has acted. */
  isInFront?: true;
  /** The request contains an image, so it can be long. */
  hasImage?: true;
};

const ANY_PAGE: Permission = {};
const IN_FRONT: Permission = { isInFront: true };
const IMAGE_IN_FRONT: Permission = { isInFront: true, hasImage: true };
/** For requests that reveal the user's identity, or change which user the phone belongs to. */
const TRUSTED: Permission = { isTrusted: true };
const TRUSTED_IN_FRONT: Permission = { isTrusted: true, isInFront: true };

/** All requests of web pages: first those of the maker's pages, then those of the sibling product's pages. */
const PERMISSIONS = {
  jsx_getAppInfo: ANY_PAGE,
  jsx_getCommonParam: TRUSTED,
  jsx_getUserInfo: TRUSTED,
  jsx_updateUserInfo: TRUSTED,
  jsx_getInviteCode: TRUSTED,
  jsx_getDorqHeader: TRUSTED,
  jsx_encryptString: TRUSTED,
  jsx_decryptString: TRUSTED,

  jsx_onNeedInterceptBack: IN_FRONT,
  jsx_goBack: IN_FRONT,
  jsx_closeWindow: IN_FRONT,
  jsx_setStatusBarFontDark: IN_FRONT,
  jsx_startCommonWebActivity: IN_FRONT,
  jsx_openLink: IN_FRONT,
  jsx_openNativeView: IN_FRONT,
  jsx_openInviteShare: IN_FRONT,
  jsx_goToLogin: IN_FRONT,
  jsx_requestAppUpgrade: IN_FRONT,

  jsx_log: ANY_PAGE,
  jsx_savePhoto: ANY_PAGE,
  jsx_statistics: ANY_PAGE,
  jsx_queryApp: ANY_PAGE,
  jsx_OpenDeepLink: IN_FRONT,
  jsx_ClipBoard: IN_FRONT,

  jsx_saveImageToAlbum: IMAGE_IN_FRONT,
  jsx_shareImageToWechat: IMAGE_IN_FRONT,
  jsx_OpenGallery: IN_FRONT,
  jsx_downloadFile: IN_FRONT,

  BANG: ANY_PAGE,
  SHOW_DEBUGGER: TRUSTED_IN_FRONT,
  EXTERNAL_LINK: IN_FRONT,
  OPEN_URLSCHEME: IN_FRONT,
  HAPTIC: IN_FRONT,
  COPY_CLIPBOARD: IN_FRONT,
  SET_ALIAS: TRUSTED,
  CHECK_NOTIFICATION_PERMISSION: IN_FRONT,
  LINK_NOTIFICATION_PERMISSION: IN_FRONT,
  COLD_START: ANY_PAGE,
  GET_BACK_TO_OLD_VERSION: ANY_PAGE,
  SET_BACK_TO_OLD_VERSION: ANY_PAGE,

  GO_BACK: ANY_PAGE,
  CLOSE_WEBVIEW: ANY_PAGE,
  HIDE_SKELETON: ANY_PAGE,
  TAB_SHOP: ANY_PAGE,
  PAGE_ONLOAD: ANY_PAGE,
  SET_STATUSBAR_STYLE: ANY_PAGE,
  SET_NAVBAR_STYLE: ANY_PAGE,
  OPEN_NEW_WEBVIEW: IN_FRONT,
  OPEN_NATIVE_VIEW: IN_FRONT,
  OPEN_HOME_VERTICAL: IN_FRONT,
  SET_SEARCH_VALUE: IN_FRONT,

  SAVE_IMAGE: IMAGE_IN_FRONT,
  PICK_IMAGE: IN_FRONT,
  BATCH_DOWNLOAD: IN_FRONT,

  SHARE_WECHAT: IMAGE_IN_FRONT,
  SHARE_WECHAT_MOMENTS: IMAGE_IN_FRONT,
  SHARE_Link: IMAGE_IN_FRONT,
  SHARE_MINI_PROGRAM: IMAGE_IN_FRONT,
  LAUNCH_MINI_PROGRAM: IN_FRONT,
} satisfies Record<string, Permission>;

export type BridgeRequest = keyof typeof PERMISSIONS;

/** Maximum length of a message from other companies' pages, as the app stores parts of some messages. */
const MAX_FOREIGN_LENGTH = 100_000;
/** Enough for an image of the screen's size. */
const MAX_FOREIGN_IMAGE_LENGTH = 10_000_000;

type RequestContext = {
  /** The page's URL according to the web view, not to the page. */
  url: string;
  isInFront: boolean;
  /** The whole message. */
  text: string;
};

const isKnownRequest = (name: unknown): name is BridgeRequest =>
  typeof name === 'string' && Object.hasOwn(PERMISSIONS, name);

export function isRequestAllowed(name: unknown, { url, isInFront, text }: RequestContext): name is BridgeRequest {
  if (!isKnownRequest(name)) return false;
  const permission: Permission = PERMISSIONS[name];
  if (permission.isInFront && !isInFront) return false;
  if (isTrustedPage(url)) return true;
  return !permission.isTrusted && text.length <= (permission.hasImage ? MAX_FOREIGN_IMAGE_LENGTH : MAX_FOREIGN_LENGTH);
}
