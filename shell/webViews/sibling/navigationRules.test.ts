import { getPageType, resolveOrvoH5Navigation } from './navigationRules';

const APP_URL = 'https://pages.test/s/index.html';

it.each([
  [`${APP_URL}#/login?from=shop`, true, 'ignore'],
  [`${APP_URL}#/login/phone`, false, 'native-login'],
  ['#/login', false, 'native-login'],
  [`${APP_URL}#/loginHistory`, false, 'webview'],
  [`${APP_URL}?next=/login`, false, 'webview'],
])('%s (signed in: %s) opens %s', (url, loggedIn, expected) => {
  expect(resolveOrvoH5Navigation(url, loggedIn)).toBe(expected);
});

it.each([
  [`${APP_URL}#/playDetail?id=1`, 'video'],
  [`${APP_URL}#playWxDetail`, 'video'],
  [`${APP_URL}#/draw`, 'list'],
  [`${APP_URL}#/playDetail?next=/goods-detail`, 'shopProductDetail'],
  [APP_URL, 'text'],
])('%s has page type %s', (url, expected) => {
  expect(getPageType(url)).toBe(expected);
});
