import { Linking } from 'react-native';
import type { Links } from './links.types';

export const links: Links = {
  getLaunchLink: async () => (await Linking.getInitialURL()) ?? null,
  addListener(listener) {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  setPageOpener: () => {},
};
