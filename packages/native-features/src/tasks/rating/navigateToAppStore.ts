import { device } from 'platform/src/device/device';
import { settings } from 'platform/src/settings/settings';
import { Linking } from 'react-native';
import { getAppStoreUrl, getHuaweiMarketAppId } from '../../core/config';
import { getCommonParams } from '../../core/reports/commonParams';

/** The name of the phone's maker, in small letters. */
export const getPhoneBrand = async () => ((await device.getAllConfig()).brand ?? '').toLowerCase();

/** Where the app can be rated on a phone of that maker, the best place first. */
export function listStoreLinks(brand: string, packageName: string, huaweiAppId: string) {
  const storeByBrand = {
    ...(huaweiAppId && { huawei: `market://com.huawei.appmarket.applink?appId=${huaweiAppId}` }),
    xiaomi: `market://comments?id=${packageName}`,
    oppo: `oaps://mk/developer/comment?pkg=${packageName}`,
    vivo: `vivomarket://details?id=${packageName}&th_name=need_comment`,
    honor: `honormarket://comment?id=${packageName}`,
    apple: getAppStoreUrl(),
  };
  const own = Object.entries(storeByBrand).find(([name]) => brand.includes(name))?.[1];
  const anyStore = `market://details?id=${packageName}`;
  return [...(own ? [own] : []), anyStore, `${settings.appMarketPage}?pkgname=${packageName}`];
}

/** Opens the page where the app can be rated. */
export async function navigateToAppStore() {
  const brand = await getPhoneBrand().catch(() => '');
  for (const link of listStoreLinks(brand, getCommonParams().packageName, getHuaweiMarketAppId())) {
    try {
      // Asking first would not help: Android hides from an app which stores there are.
      await Linking.openURL(link);
      return;
    } catch {
      // The next one may open.
    }
  }
}
