import { getMineConfig, getWebViewConfig } from '../core/config';
import { router } from '../core/navigation/openPage';
import { getHost } from '../core/requests/hosts';

const PAGE_CONFIG = { statusBarFontDark: false, keyboard: true, insetbottom: true, showTitleBar: false };
/** Matches the maker's light pages, which do not fill the whole web view. */
const WHITE = { backgroundColor: '#FFF' };

const openWebPage = (uri: string, title: string, config: object) =>
  router.push({ pathname: '/webview', params: { uri, title, config: JSON.stringify(config) } });

/** Opens a web page of the user's account, with the host app's own function if it has one. */
export async function openAccountPage(name: 'wallet' | 'inviteUrl' | 'myTeamUrl') {
  const { [name]: uri } = await getHost();
  const { openOvWebview } = getWebViewConfig();
  if (openOvWebview && name !== 'myTeamUrl') openOvWebview(uri);
  else openWebPage(uri, '', name === 'inviteUrl' ? PAGE_CONFIG : { ...PAGE_CONFIG, ...WHITE });
}

/** The page itself applies the safe area insets. */
export async function openCustomerService({ top, bottom }: { top: number; bottom: number }) {
  const { chatUrl } = await getHost();
  const uri = `${chatUrl}${chatUrl.includes('?') ? '&' : '?'}statusBarHeight=${top}&insetbottom=${bottom}`;
  const config = { showTitleBar: false, statusBarFontDark: true, insetbottom: getMineConfig().webviewInsetBottom };
  openWebPage(uri, '在线客服', { ...config, ...WHITE });
}
