import { handleNavigateWithLogin } from '../account/loginGate';
import { router } from '../core/navigation/openPage';
import { getHost } from '../core/requests/hosts';

const PAGE_CONFIG = { statusBarFontDark: false, insetbottom: true, keyboard: true, showTitleBar: false };

/** Opens the web page where the user claims videos (投喂视频). */
export const claimFeedVideos = () =>
  handleNavigateWithLogin(async () => {
    const { highMixUrl } = await getHost();
    router.push({
      pathname: '/webview',
      params: { uri: highMixUrl, title: '投喂视频领取', config: JSON.stringify(PAGE_CONFIG) },
    });
  });
