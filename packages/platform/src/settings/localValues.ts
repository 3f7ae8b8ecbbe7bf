/**
 * Made-up values for running the app against its local service. None of them opens anything anywhere else.
 * The local service reads the same file, so both sides agree.
 */
const localHosts = { api: '', cdn: '', h5: '', dramaSearch: '' };

export const localValues = {
  /** Where the maker's modules find their service. Empty: the address that the app itself came from. */
  serviceOrigin: '',
  /** Hosts by environment; an empty one is `serviceOrigin`. */
  hosts: {
    st0: localHosts,
    st1: localHosts,
    st2: localHosts,
    st3: localHosts,
    st4: localHosts,
    online: localHosts,
  },
  /** Hosts of the maker's own web pages: only these learn who the user is. */
  trustedH5Hosts: ['127.0.0.1'],
  /** The customer service runs on another company's site: its chat pages and its console. */
  customerServiceHosts: { page: 'chat.service.invalid', console: 'console.service.invalid' },
  /** AES key and initialisation vector of the service's answers. */
  payloadCipher: { key: 'local-only-key-0', iv: 'local-only-iv-00' },
  userCenter: {
    wxAppId: 'wx0000000000local0',
    wxAppSecret: '00000000000000000000000000000000',
    universalLink: 'https://links.invalid/user-center/',
    app_sign_key: { test: 'localTestSignKey0000000000000000', online: 'localOnlineSignKey00000000000000' },
    app_aes_key: { test: 'localTestAesKey0', online: 'localLiveAesKey0' },
    app_aes_lv: { test: 'localTestAesIv00', online: 'localLiveAesIv00' },
    app_aliAuth_key: 'local-one-tap-android',
    app_aliAuth_key_i: 'local-one-tap-ios',
    app_yidun_key: '00000000000000000000000000000000',
  },
  share: {
    wxAppId: 'wx0000000000local1',
    wxAppSecret: '00000000000000000000000000000000',
    universalLink: 'https://links.invalid/share/',
  },
  native: {
    channel: 'local',
    dorqProjectName: 'nemb-local',
    dorqAppKey: 'local-statistics-key',
    umengKey: 'local-analytics-key',
    upgradeKey: '00000000000000000000000000000000',
  },
  /** Video platforms whose videos need help before they play. */
  linkedVideos: {
    bilibili: {
      site: 'https://www.bilibili.invalid/',
      hosts: ['www.bilibili.invalid', 'video.bilibili.invalid'],
    },
    wechatChannels: {
      hosts: ['page.channels.invalid', 'video.channels.invalid', 'live.channels.invalid'],
    },
  },
  /** The large models behind two tools, each with the number of its algorithm filing. Empty: the page names none. */
  remakeModel: '',
  rewritingModel: '',
  /** Under which the operator is registered. What is empty has no line on the page about the app. */
  filings: { algorithm: '', icp: '' },
  /** Shows an app, given as `pkgname`, to phones without a store. */
  appMarketPage: 'https://market.invalid/app',
  /** Empty: crash reports stay on the device. */
  crashReportDsn: '',
};

export type Settings = typeof localValues;
