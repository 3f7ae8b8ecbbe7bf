import { Stack } from 'expo-router';
import { configure, type HostConfig, NativeFeatures, type UrlMap } from 'native-features';

const service = window.location.origin;
const page = `${service}/page`;

const host: HostConfig = {
  _ENV: 'online',
  apiHost: service,
  cdnHost: service,
  chatUrl: page,
  qrCodeUrl: page,
  myTeamUrl: page,
  wallet: page,
  inviteUrl: page,
  highMixUrl: page,
  dramaSearchUrl: page,
};
const urlMap: UrlMap = { user: page, young: page, privcy: { android: page, ios: page, harmony: page } };

configure({ appName: '小映', getHost: async () => host, urlMap });

export default () => (
  <NativeFeatures>
    <Stack screenOptions={{ headerShown: false }} />
  </NativeFeatures>
);
