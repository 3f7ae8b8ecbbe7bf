import type { HostConfig, UrlMap } from 'native-features/src/core/config.types';
import { environment } from 'platform/src/environment/environment';
import { settings } from 'platform/src/settings/settings';

type EnvironmentName = keyof typeof settings.hosts;
type Block = 'nemb' | 'usercenter';
type ConfigEntry = Record<string, unknown>;

const AGREEMENTS = `${settings.hosts.online.cdn || settings.serviceOrigin}/agreement/p_22`;

const privacy = `${AGREEMENTS}/agree_868.html`;
export const urlMap: UrlMap = {
  privcy: { android: privacy, ios: privacy, harmony: privacy },
  user: `${AGREEMENTS}/agree_869.html`,
  young: `${AGREEMENTS}/agree_872.html`,
};

function createHostConfig(name: EnvironmentName): Omit<HostConfig, '_ENV'> {
  const { api, cdn, h5, dramaSearch } = settings.hosts[name];
  const { serviceOrigin } = settings;
  const pageHost = h5 || serviceOrigin;
  const cdnHost = cdn || serviceOrigin;
  return {
    apiHost: api || serviceOrigin,
    cdnHost,
    chatUrl: `${pageHost}/h5/velk/callCenter`,
    qrCodeUrl: `${cdnHost}/velkai/qrcode/inviteurl${name === 'online' ? '' : '-st1'}.png`,
    myTeamUrl: `${pageHost}/h5/velk/my-team`,
    wallet: `${pageHost}/h5/velk/wallet`,
    inviteUrl: `${pageHost}/h5/velk/invite-friends`,
    highMixUrl: `${pageHost}/h5/velk/touwei-receive`,
    dramaSearchUrl: `${dramaSearch || pageHost}/s/index.html#/velkSearch?openNewWebview=1`,
  };
}

function getUserCenterKeys(stage: 'test' | 'online'): ConfigEntry {
  const { userCenter } = settings;
  return {
    app_sign_key: userCenter.app_sign_key[stage],
    app_aes_key: userCenter.app_aes_key[stage],
    app_aes_lv: userCenter.app_aes_lv[stage],
    app_aliAuth_key: userCenter.app_aliAuth_key,
    app_aliAuth_key_a: userCenter.app_aliAuth_key,
    app_aliAuth_key_i: userCenter.app_aliAuth_key_i,
    app_yidun_key: userCenter.app_yidun_key,
  };
}

const testKeys = getUserCenterKeys('test');

/** Settings by environment. An environment that is missing in a block uses the `online` entry. */
export const config: Record<
  Block,
  { common?: ConfigEntry; online: ConfigEntry } & { [name in EnvironmentName]?: ConfigEntry }
> = {
  nemb: {
    st0: createHostConfig('st0'),
    st1: createHostConfig('st1'),
    st2: createHostConfig('st2'),
    st3: createHostConfig('st3'),
    st4: createHostConfig('st4'),
    online: createHostConfig('online'),
  },
  usercenter: {
    common: {
      app_project_id: 'velkai',
      protocol: urlMap.user,
      protocolContentType: 'PlovStatementTypeWeb',
      privacy: urlMap.privcy.android,
      statement: urlMap.privcy.android,
      statementContentType: 'PlovStatementTypeWeb',
      promise: '',
      promiseContentType: 'PlovStatementTypeWeb',
      wxAppId: settings.userCenter.wxAppId,
      wxAppSecret: settings.userCenter.wxAppSecret,
      universalLink: settings.userCenter.universalLink,
    },
    st1: testKeys,
    st2: testKeys,
    st3: testKeys,
    online: getUserCenterKeys('online'),
  },
};

const isEnvironmentName = (name: string): name is EnvironmentName => Object.hasOwn(settings.hosts, name);

/** The settings of the project's selected environment. */
export async function getConfigByName(project = 'nemb', block: Block = 'nemb') {
  if (!project) return null;
  const name = (await environment.getEnv(project).catch(() => '')) || 'online';
  const { common, ...entries } = config[block];
  return { _ENV: name, ...common, ...((isEnvironmentName(name) && entries[name]) || entries.online) };
}

export const getHost = async (project = 'nemb') => (await getConfigByName(project)) as HostConfig;
