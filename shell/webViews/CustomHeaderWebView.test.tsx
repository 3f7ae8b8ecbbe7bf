import { fireEvent, render, screen } from '@testing-library/react-native';
import { useUserStore } from 'native-features/src/account/userStore';
import { configure } from 'native-features/src/core/config';
import { settings } from 'platform/src/settings/settings';
import { CustomHeaderWebView } from './CustomHeaderWebView';

jest.mock('expo-router', () => ({ ...jest.requireActual('expo-router'), useFocusEffect: require('react').useEffect }));
jest.mock('react-native-webview', () => {
  const { View } = require('react-native');
  return { WebView: ({ ref: _ref, ...props }: object & { ref: unknown }) => <View {...props} testID="page" /> };
});

it('says who the user is to the maker’s pages only, wherever a link leads', async () => {
  configure({ webview: { trustedH5Hosts: ['maker.test'] } });
  useUserStore.getState().saveTicket('secret');
  await render(<CustomHeaderWebView uri="https://maker.test/wallet" />);
  const getSource = () => screen.getByTestId('page').props.source;
  const follow = (url: string, isTopFrame?: boolean) =>
    fireEvent(screen.getByTestId('page'), 'shouldStartLoadWithRequest', { url, isTopFrame });

  expect(getSource().headers.ticket).toBe('secret');
  await follow('https://video.test/embedded', false);
  expect(getSource().uri).toBe('https://maker.test/wallet');
  await follow('https://shop.test/maker.test');
  expect(getSource()).toEqual({ uri: 'https://shop.test/maker.test' });
  await follow('https://maker.test/team');
  expect(getSource()).toMatchObject({ uri: 'https://maker.test/team', headers: { ticket: 'secret' } });

  // The chat stays in this web view, unless the page's own headers are still on their way.
  const chat = `https://${settings.customerServiceHosts.page}/`;
  await follow(chat);
  expect(getSource()).toEqual({ uri: chat });
  await follow('https://maker.test/team');
  await fireEvent(screen.getByTestId('page'), 'loadEnd');
  await follow(chat);
  expect(getSource().uri).toBe('https://maker.test/team');
});
