import { decideLoad } from './decideLoad';

const CURRENT_URL = 'https://pages.test/wallet';
const CUSTOMER_SERVICE = { page: 'chat.test', console: 'console.test' };

it.each([
  ['about:blank', 'blocked'],
  ['https://chat.test/talk', 'sameWebView'],
  ['https://console.test/?protocol=1', 'sameWebView'],
  ['https://console.test/?protocol=', 'blocked'],
  [CURRENT_URL, 'samePage'],
  [`${CURRENT_URL}#bills`, 'samePage'],
  ['https://pages.test/team', 'newWebView'],
])('decideLoad(%s) returns %s', (url, decision) => {
  expect(decideLoad(url, CURRENT_URL, CUSTOMER_SERVICE)).toBe(decision);
});

it('treats no page as customer service when no host is configured', () => {
  expect(decideLoad('https://evil.test', CURRENT_URL, { page: '', console: '' })).toBe('newWebView');
});
