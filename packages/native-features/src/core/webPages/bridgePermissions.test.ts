import { configure } from '../config';
import { isRequestAllowed } from './bridgePermissions';

beforeAll(() => configure({ webview: { trustedH5Hosts: ['maker.test'] } }));

const FRONT = { isInFront: true, text: '' };
const BELOW = { isInFront: false, text: '' };
const LONG = { isInFront: true, text: 'a'.repeat(5_000_000) };
const HUGE = { isInFront: true, text: 'a'.repeat(16_000_000) };

it.each([
  ['jsx_getAppInfo', BELOW, true, true],
  ['jsx_getUserInfo', BELOW, true, false],
  ['jsx_onNeedInterceptBack', FRONT, true, true],
  ['jsx_onNeedInterceptBack', BELOW, false, false],
  ['jsx_OpenGallery', BELOW, false, false],
  ['jsx_saveImageToAlbum', LONG, true, true],
  ['jsx_saveImageToAlbum', HUGE, true, false],
  ['jsx_goToLogin', LONG, true, false],
  ['SHOW_DEBUGGER', FRONT, true, false],
  ['SHOW_DEBUGGER', BELOW, false, false],
  ['SET_ALIAS', FRONT, true, false],
  ['BATCH_DOWNLOAD', FRONT, true, true],
  ['OPEN_NATIVE_VIEW', BELOW, false, false],
  ['constructor', FRONT, false, false],
  [undefined, FRONT, false, false],
])('checks %s (%#) from a trusted and from a foreign page', (name, context, trusted, foreign) => {
  expect(isRequestAllowed(name, { ...context, url: 'https://maker.test/a' })).toBe(trusted);
  expect(isRequestAllowed(name, { ...context, url: 'https://shop.test/maker.test' })).toBe(foreign);
});
