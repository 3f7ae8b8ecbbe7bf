import { Linking } from 'react-native';
import { buildInfo } from '../device/buildInfo';
import { postToMaker } from '../makerService/makerService';
import { confirmInSystemDialog } from './systemDialog';

let upgradeKey = '';

async function offerNewVersion(isUserInitiated: boolean) {
  const response = await postToMaker('upgrade/check', { key: upgradeKey, versionCode: buildInfo.appVersionCode });
  if ('address' in response && typeof response.address === 'string') {
    if (await confirmInSystemDialog('发现新版本', '更新后即可使用最新功能', '立即更新'))
      await Linking.openURL(response.address);
    return;
  }
  if (isUserInitiated) await confirmInSystemDialog('检查更新', '当前已是最新版本', '知道了');
}

/** Updates of the whole app, from the maker's upgrade service. */
export const upgrade = {
  configUpgrade(key: string) {
    upgradeKey = key;
  },
  checkUpdate(isUserInitiated: boolean) {
    offerNewVersion(isUserInitiated).catch(({ message }) => {
      if (isUserInitiated) void confirmInSystemDialog('检查更新', message, '知道了');
    });
  },
};
