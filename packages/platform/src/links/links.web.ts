import { addToPhone } from '../phone/phone.web';
import type { Links } from './links.types';

const LAUNCH_LINK_KEY = 'phone.launchLink';
const listeners = new Set<(url: string) => void>();
let openPage: Parameters<Links['setPageOpener']>[0] = () => {};

export const links: Links = {
  /** Developers and tests can set the link in the session storage before the page loads. */
  async getLaunchLink() {
    const link = sessionStorage.getItem(LAUNCH_LINK_KEY);
    sessionStorage.removeItem(LAUNCH_LINK_KEY);
    return link;
  },
  addListener(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  setPageOpener(open) {
    openPage = open;
  },
};

function openLink(url: string) {
  openPage({ path: url, initial: false });
  for (const listener of listeners) listener(url);
}

addToPhone({ openLink });
