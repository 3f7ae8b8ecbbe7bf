import { getMineConfig, getWebViewConfig } from '../core/config';
import { router } from '../core/navigation/openPage';
import { getHost } from '../core/requests/hosts';

const LOOK = { statusBarFontDark: false, keyboard: true, insetbottom: true, showTitleBar: false };
/** The maker's pages are light: white shows wherever they leave room. */
const WHITE = { backgroundColor: '#FFF' };

const openWebPage = (uri: string, title: string, look: object) =>
  router.push({ pathname: '/webview', params: { uri, title, config: JSON.stringify(look) } });

/** Opens a page about the user's money or people, in the host app's own way where it has one. */
export async function openAccountPage(name: 'wallet' | 'inviteUrl' | 'myTeamUrl') {
  const { [name]: uri } = await getHost();
  const { openOvWebview } = getWebViewConfig();
  if (openOvWebview && name !== 'myTeamUrl') openOvWebview(uri);
  else openWebPage(uri, '', name === 'inviteUrl' ? LOOK : { ...LOOK, ...WHITE });
}

/** This page keeps clear of the phone's edges itself. */
export async function openCustomerService({ top, bottom }: { top: number; bottom: number }) {
  const { chatUrl } = await getHost();
  const uri = `${chatUrl}${chatUrl.includes('?') ? '&' : '?'}statusBarHeight=${top}&insetbottom=${bottom}`;
  const look = { showTitleBar: false, statusBarFontDark: true, insetbottom: getMineConfig().webviewInsetBottom };
  openWebPage(uri, '在线客服', { ...look, ...WHITE });
}
