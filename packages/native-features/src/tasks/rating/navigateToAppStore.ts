import { device } from 'platform/src/device/device';
import { settings } from 'platform/src/settings/settings';
import { Linking } from 'react-native';
import { getAppStoreUrl, getHuaweiMarketAppId } from '../../core/config';
import { getCommonParams } from '../../core/reports/commonParams';

/** In lower case. */
export const getPhoneBrand = async () => ((await device.getAllConfig()).brand ?? '').toLowerCase();

/** Links to the page where the app can be rated, the best one first. The last one is a web page. */
export function listStoreLinks(brand: string, packageName: string, huaweiAppId: string) {
  const storeByBrand = {
    ...(huaweiAppId && { huawei: `market://com.huawei.appmarket.applink?appId=${huaweiAppId}` }),
    xiaomi: `market://comments?id=${packageName}`,
    oppo: `oaps://mk/developer/comment?pkg=${packageName}`,
    vivo: `vivomarket://details?id=${packageName}&th_name=need_comment`,
    honor: `honormarket://comment?id=${packageName}`,
    apple: getAppStoreUrl(),
  };
  const brandStore = Object.entries(storeByBrand).find(([name]) => brand.includes(name))?.[1];
  const anyStore = `market://details?id=${packageName}`;
  return [...(brandStore ? [brandStore] : []), anyStore, `${settings.appMarketPage}?pkgname=${packageName}`];
}

export async function navigateToAppStore() {
  const brand = await getPhoneBrand().catch(() => '');
  for (const link of listStoreLinks(brand, getCommonParams().packageName, getHuaweiMarketAppId())) {
    try {
      // `Linking.canOpenURL` does not help, as Android hides the installed stores from apps.
      await Linking.openURL(link);
      return;
    } catch {
      // Tries the next link.
    }
  }
}
