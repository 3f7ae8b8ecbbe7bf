import { listStoreLinks } from './navigateToAppStore';

it.each([
  ['xiaomi', '', 'market://comments?id=a.b'],
  ['redmi', '', 'market://details?id=a.b'],
  ['honor', '', 'honormarket://comment?id=a.b'],
  ['huawei', '', 'market://details?id=a.b'],
  ['huawei', '9', 'market://com.huawei.appmarket.applink?appId=9'],
])('a %s phone with the Huawei app id %j first tries %s', (brand, huaweiAppId, first) => {
  const links = listStoreLinks(brand, 'a.b', huaweiAppId);
  expect(links[0]).toBe(first);
  expect(links.at(-1)).toMatch(/^https:.*\?pkgname=a\.b$/);
});
