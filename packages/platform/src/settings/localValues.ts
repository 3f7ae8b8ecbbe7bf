// Made-up values for the local service, which also reads this file. They are no secrets and give access to nothing else.

/** Empty: `serviceOrigin`. */
const localHosts = { api: '', cdn: '', h5: '', dramaSearch: '' };

export const localValues = {
  /** Origin of the maker's service. Empty: the origin of the local service. */
  serviceOrigin: '',
  /** Environment → its hosts. */
  hosts: {
    st0: localHosts,
    st1: localHosts,
    st2: localHosts,
    st3: localHosts,
    st4: localHosts,
    online: localHosts,
  },
  /** Hosts of the maker's own web pages. Only these pages get the user's identity. */
  trustedH5Hosts: ['127.0.0.1'],
  /** Hosts of another company, which runs the customer service: its chat page and its console. */
  customerServiceHosts: { page: 'chat.service.invalid', console: 'console.service.invalid' },
  /** AES key and initialisation vector of the service's responses. */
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
  /** Video platforms whose videos need special headers or decryption. */
  linkedVideos: {
    bilibili: {
      site: 'https://www.bilibili.invalid/',
      hosts: ['www.bilibili.invalid', 'video.bilibili.invalid'],
    },
    wechatChannels: {
      hosts: ['page.channels.invalid', 'video.channels.invalid', 'live.channels.invalid'],
    },
  },
  /** The AI models of two tools, with their registration numbers, as the tool's page shows them. Empty: not shown. */
  remakeModel: '',
  rewritingModel: '',
  /** The operator's registration numbers on the "about" page. Empty: not shown. */
  filings: { algorithm: '', icp: '' },
  /** Web page of an app (`pkgname`), for phones without an app store. */
  appMarketPage: 'https://market.invalid/app',
  /** Empty: no crash reports are sent. */
  crashReportDsn: '',
};

export type Settings = typeof localValues;
