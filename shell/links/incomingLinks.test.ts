import { globSync } from 'node:fs';
import path from 'node:path';
import { canonicalizeRouterPath, resolveIncomingSystemPath } from './incomingLinks';

const OWN = 'nemb://com.quillmere.nemb';
const campaign = (route: string, params?: unknown, base = `${OWN}/`) => {
  const query = new URLSearchParams({ deeplink_from: 'sms', path: route });
  if (params !== undefined) query.set('params', typeof params === 'string' ? params : JSON.stringify(params));
  return `${base}?${query}`;
};
const plain = (route: string, params = '', base = 'nemb://open') =>
  `${base}?${new URLSearchParams({ path: route, params })}`;

it.each([
  ['without a route', `${OWN}?deeplink_from=sms`, '/', { pageName: 'home' }],
  ['to the templates', campaign('(tabs)/template'), '/template', { pageName: 'aiTemplatePage' }],
  ['to a tool', campaign(' /(videoClip)/hight-mix '), '/hight-mix', { pageName: 'dramaPage', column2: '10' }],
  [
    'to a page whose name two groups share',
    campaign('/(videoClip)/narration'),
    '/(videoClip)/narration',
    { pageName: 'dramaPage', column2: '19' },
  ],
  ['to the comics', campaign('(novel)/aiAnime'), '/aiAnime?clipType=115', { pageName: 'mangai', column2: '115' }],
  [
    'with a null',
    campaign('/(shop)/ai-shop', { clipType: null }),
    '/ai-shop',
    { pageName: 'dianShang', column2: '225' },
  ],
  [
    'to a category given as a number',
    campaign('/(videoClip)/category', { tabId: 2 }),
    '/category?tabId=2&__lahuo=1',
    { pageName: 'dramaPage', column2: 'tuiju' },
  ],
  [
    'with escaped quotes',
    campaign('/(videoClip)/template-detail', '{\\"templateId\\":12,\\"templateTitle\\":\\"A b\\"}'),
    '/template-detail?templateId=12&templateTitle=A+b',
    { pageName: 'aiTemplateDesc', column2: '12' },
  ],
  [
    'to a short drama of a style',
    campaign('/(shop)/ai-short-drama', { storyStyle: '1' }),
    '/ai-short-drama?storyStyle=1&clipType=209&__lahuo=1',
    { pageName: 'mangai', column2: '209' },
  ],
])('a campaign link %s opens its page and is reported', (_case, url, opened, report) => {
  expect(resolveIncomingSystemPath(url)).toEqual({
    path: opened,
    reactivation: expect.objectContaining({
      kind: 'valid',
      report: { actionID: 'show', type: 'lahuo', column1: 'sms', ...report },
    }),
  });
});

it.each([
  ['invalid_url', 'nemb://[?deeplink_from=sms'],
  ['invalid_entry', campaign('/', undefined, 'other://com.quillmere.nemb')],
  ['invalid_entry', campaign('/', undefined, 'nemb://com.example.nemb')],
  ['invalid_entry', campaign('/', undefined, 'nemb://user@com.quillmere.nemb')],
  ['invalid_entry', campaign('/', undefined, `${OWN}/further`)],
  ['invalid_deeplink_from', `${OWN}?deeplink_from=%20sms`],
  ['invalid_deeplink_from', `${OWN}?deeplink_from=`],
  ['invalid_params', campaign('/', '{')],
  ['invalid_params', campaign('/', '[1]')],
  ['invalid_params', campaign('/', { nested: {} })],
  ['invalid_params', campaign('/', '{"__proto__":"1"}')],
  ['invalid_template_params', campaign('/(videoClip)/template-detail', { templateId: '12', source: 'x' })],
  ['invalid_template_id', campaign('/(videoClip)/template-detail', { templateId: ' 12' })],
  ['invalid_template_id', campaign('/(videoClip)/template-detail')],
  ['invalid_category_params', campaign('/(videoClip)/category', { tabId: '2', title: 'x' })],
  ['invalid_category', campaign('/(videoClip)/category', { tabId: '3' })],
  ['invalid_short_drama_params', campaign('/(shop)/ai-short-drama', { storyStyle: '3' })],
  ['invalid_short_drama_params', campaign('/(shop)/ai-short-drama', { storyStyle: '1', clipType: '208' })],
  ['unsupported_route', campaign('/webview', { uri: 'https://example.com' })],
  ['unexpected_route_params', campaign('/(videoClip)/hight-mix', { clipType: '10' })],
  ['mismatched_clip_type', campaign('/(novel)/aiAnime', { clipType: '116' })],
])('%s: %s opens the home and is not reported', (reason, url) => {
  expect(resolveIncomingSystemPath(url)).toEqual({ path: '/', reactivation: { kind: 'invalid', reason } });
});

it.each([
  ['names a page', plain('(voice)/list'), '/(voice)/list'],
  ['carries params', plain('/webview', '{"uri":"https://a.cn/?b=1","n":2,"o":{"p":1}}'), null],
  ['has a query in its path', plain('/(voice)/list?jumpFrom=kb', '{"a":1}'), '/(voice)/list?jumpFrom=kb&a=1'],
  ['keeps its backslashes', plain('/link', '{"title":"a\\nb"}'), '/link?title=a%0Ab'],
  ['has escaped quotes', plain('/link', '{\\"title\\":\\"a\\"}'), '/link?title=a'],
  ['has broken params', plain('/link', '{'), '/link'],
  ['belongs to the WeChat module', 'wx123://wechat_sdk?x=1', ''],
  ['only opens the app', 'nemb://', '/'],
  ['names another site', plain('//example.com/x'), ''],
  ['hides another site', plain('/\\example.com'), ''],
  ['is the address of another site', 'https://example.com/x', ''],
  ['is a blank page', 'about:blank', ''],
  ['is an address of the app', '/(tabs)/mine', '/(tabs)/mine'],
])('a plain link that %s', (_case, url, opened) => {
  const { path: resolved, reactivation } = resolveIncomingSystemPath(url);
  expect(reactivation.kind).toBe('not-reactivation');
  expect(resolved).toBe(opened ?? '/webview?uri=https%3A%2F%2Fa.cn%2F%3Fb%3D1&n=2&o=%7B%22p%22%3A1%7D');
});

it('shortens no address that would then lead to another page', () => {
  const pages = globSync('(*)/*.tsx', { cwd: path.join(__dirname, '../../routes') })
    .filter((file) => !file.includes('_layout'))
    .map((file) => `/${file.replace('.tsx', '')}`);
  const owners = new Map<string, string>();
  for (const page of pages) {
    const short = canonicalizeRouterPath(page);
    expect([page, owners.get(short)]).toEqual([page, undefined]);
    owners.set(short, page);
  }
});
