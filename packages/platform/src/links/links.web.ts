import { type Href, router } from 'expo-router';
import { addToPhone } from '../phone/phone.web';
import type { Links } from './links.types';

const LAUNCH_LINK_KEY = 'phone.launchLink';
const listeners = new Set<(url: string) => void>();
let rewriteLink: Parameters<Links['openPagesThrough']>[0] = ({ path }) => path;

export const links: Links = {
  /** A link left in the session storage before the page loads counts as the one that started the app. */
  async getLaunchLink() {
    const link = sessionStorage.getItem(LAUNCH_LINK_KEY);
    sessionStorage.removeItem(LAUNCH_LINK_KEY);
    return link;
  },
  addListener(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  openPagesThrough(rewrite) {
    rewriteLink = rewrite;
  },
};

function openLink(url: string) {
  const path = rewriteLink({ path: url, initial: false });
  if (path) router.push(path as Href);
  for (const listener of listeners) listener(url);
}

addToPhone({ openLink });
