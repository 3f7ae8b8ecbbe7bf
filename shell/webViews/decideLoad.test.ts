import { decideLoad } from './decideLoad';

const HERE = 'https://pages.test/wallet';
const SERVICE = { page: 'chat.test', console: 'console.test' };

it.each([
  ['about:blank', 'refused'],
  ['https://chat.test/talk', 'inPlace'],
  ['https://console.test/?protocol=1', 'inPlace'],
  ['https://console.test/?protocol=', 'refused'],
  [HERE, 'samePage'],
  [`${HERE}#bills`, 'samePage'],
  ['https://pages.test/team', 'anew'],
])('%s loads %s', (url, decision) => {
  expect(decideLoad(url, HERE, SERVICE)).toBe(decision);
});

it('knows no customer service where none is named', () => {
  expect(decideLoad('https://evil.test', HERE, { page: '', console: '' })).toBe('anew');
});
