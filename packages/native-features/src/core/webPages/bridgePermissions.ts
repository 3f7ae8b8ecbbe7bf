import { isTrustedPage } from './trustedPages';

/** What a page must be for the app to do what it asks. */
type Right = {
  /** One of the maker's own. */
  isTrusted?: true;
  /**
   * The one that the user looks at: a page below still runs, and its doing would be taken for that of the page above.
   */
  isInFront?: true;
  /** Brings a picture along, so that it may be long. */
  hasPicture?: true;
};

const ANY_PAGE: Right = {};
const IN_FRONT: Right = { isInFront: true };
const PICTURE_IN_FRONT: Right = { isInFront: true, hasPicture: true };
/** Tells who the user is, or changes whom the phone belongs to. */
const TRUSTED: Right = { isTrusted: true };
const TRUSTED_IN_FRONT: Right = { isTrusted: true, isInFront: true };

/** Everything that pages can ask for: first the maker's web pages, then those of the sibling product. */
const RIGHTS = {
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

  jsx_saveImageToAlbum: PICTURE_IN_FRONT,
  jsx_shareImageToWechat: PICTURE_IN_FRONT,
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

  SAVE_IMAGE: PICTURE_IN_FRONT,
  PICK_IMAGE: IN_FRONT,
  BATCH_DOWNLOAD: IN_FRONT,

  SHARE_WECHAT: PICTURE_IN_FRONT,
  SHARE_WECHAT_MOMENTS: PICTURE_IN_FRONT,
  SHARE_Link: PICTURE_IN_FRONT,
  SHARE_MINI_PROGRAM: PICTURE_IN_FRONT,
  LAUNCH_MINI_PROGRAM: IN_FRONT,
} satisfies Record<string, Right>;

export type PageRequest = keyof typeof RIGHTS;

/** Some of what a page says is kept on the phone, or handed to a page of the app that keeps it. */
const LONGEST_FOREIGN_TEXT = 100_000;
/** Enough for a poster as large as the screen. */
const LONGEST_FOREIGN_PICTURE = 10_000_000;

type Asking = {
  /** The page's address, as the web view itself knows it. */
  url: string;
  isInFront: boolean;
  /** The whole message. */
  text: string;
};

const isPageRequest = (name: unknown): name is PageRequest => typeof name === 'string' && Object.hasOwn(RIGHTS, name);

/** The only place that decides what a web page may have the app do. */
export function isRequestAllowed(name: unknown, { url, isInFront, text }: Asking): name is PageRequest {
  if (!isPageRequest(name)) return false;
  const right: Right = RIGHTS[name];
  if (right.isInFront && !isInFront) return false;
  if (isTrustedPage(url)) return true;
  return !right.isTrusted && text.length <= (right.hasPicture ? LONGEST_FOREIGN_PICTURE : LONGEST_FOREIGN_TEXT);
}
