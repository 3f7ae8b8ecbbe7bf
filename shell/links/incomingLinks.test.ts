import { globSync } from 'node:fs';
import path from 'node:path';
import { canonicalizeRouterPath, resolveIncomingSystemPath } from './incomingLinks';

const APP_URL = 'nemb://com.quillmere.nemb';
const createCampaignLink = (route: string, params?: unknown, base = `${APP_URL}/`) => {
  const query = new URLSearchParams({ deeplink_from: 'sms', path: route });
  if (params !== undefined) query.set('params', typeof params === 'string' ? params : JSON.stringify(params));
  return `${base}?${query}`;
};
const createPlainLink = (route: string, params = '', base = 'nemb://open') =>
  `${base}?${new URLSearchParams({ path: route, params })}`;

it.each([
  ['without a route', `${APP_URL}?deeplink_from=sms`, '/', { pageName: 'home' }],
  ['to the templates', createCampaignLink('(tabs)/template'), '/template', { pageName: 'aiTemplatePage' }],
  ['to a tool', createCampaignLink(' /(videoClip)/hight-mix '), '/hight-mix', { pageName: 'dramaPage', column2: '10' }],
  [
    'to a page whose name exists in two groups',
    createCampaignLink('/(videoClip)/narration'),
    '/(videoClip)/narration',
    { pageName: 'dramaPage', column2: '19' },
  ],
  [
    'to the comics',
    createCampaignLink('(novel)/aiAnime'),
    '/aiAnime?clipType=115',
    { pageName: 'mangai', column2: '115' },
  ],
  [
    'with a null parameter',
    createCampaignLink('/(shop)/ai-shop', { clipType: null }),
    '/ai-shop',
    { pageName: 'dianShang', column2: '225' },
  ],
  [
    'to a category with a numeric id',
    createCampaignLink('/(videoClip)/category', { tabId: 2 }),
    '/category?tabId=2&__lahuo=1',
    { pageName: 'dramaPage', column2: 'tuiju' },
  ],
  [
    'with escaped quotes',
    createCampaignLink('/(videoClip)/template-detail', '{\\"templateId\\":12,\\"templateTitle\\":\\"A b\\"}'),
    '/template-detail?templateId=12&templateTitle=A+b',
    { pageName: 'aiTemplateDesc', column2: '12' },
  ],
  [
    'to a short drama with a style',
    createCampaignLink('/(shop)/ai-short-drama', { storyStyle: '1' }),
    '/ai-short-drama?storyStyle=1&clipType=209&__lahuo=1',
    { pageName: 'mangai', column2: '209' },
  ],
])('resolves a campaign link %s', (_case, url, opened, report) => {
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
  ['invalid_entry', createCampaignLink('/', undefined, 'other://com.quillmere.nemb')],
  ['invalid_entry', createCampaignLink('/', undefined, 'nemb://com.example.nemb')],
  ['invalid_entry', createCampaignLink('/', undefined, 'nemb://user@com.quillmere.nemb')],
  ['invalid_entry', createCampaignLink('/', undefined, `${APP_URL}/further`)],
  ['invalid_deeplink_from', `${APP_URL}?deeplink_from=%20sms`],
  ['invalid_deeplink_from', `${APP_URL}?deeplink_from=`],
  ['invalid_params', createCampaignLink('/', '{')],
  ['invalid_params', createCampaignLink('/', '[1]')],
  ['invalid_params', createCampaignLink('/', { nested: {} })],
  ['invalid_params', createCampaignLink('/', '{"__proto__":"1"}')],
  ['invalid_template_params', createCampaignLink('/(videoClip)/template-detail', { templateId: '12', source: 'x' })],
  ['invalid_template_id', createCampaignLink('/(videoClip)/template-detail', { templateId: ' 12' })],
  ['invalid_template_id', createCampaignLink('/(videoClip)/template-detail')],
  ['invalid_category_params', createCampaignLink('/(videoClip)/category', { tabId: '2', title: 'x' })],
  ['invalid_category', createCampaignLink('/(videoClip)/category', { tabId: '3' })],
  ['invalid_short_drama_params', createCampaignLink('/(shop)/ai-short-drama', { storyStyle: '3' })],
  ['invalid_short_drama_params', createCampaignLink('/(shop)/ai-short-drama', { storyStyle: '1', clipType: '208' })],
  ['unsupported_route', createCampaignLink('/webview', { uri: 'https://example.com' })],
  ['unexpected_route_params', createCampaignLink('/(videoClip)/hight-mix', { clipType: '10' })],
  ['mismatched_clip_type', createCampaignLink('/(novel)/aiAnime', { clipType: '116' })],
])('%s: opens the home for the invalid link %s', (reason, url) => {
  expect(resolveIncomingSystemPath(url)).toEqual({ path: '/', reactivation: { kind: 'invalid', reason } });
});

it.each([
  ['names a page', createPlainLink('(voice)/list'), '/(voice)/list'],
  ['has params', createPlainLink('/webview', '{"uri":"https://a.cn/?b=1","n":2,"o":{"p":1}}'), null],
  ['has a query in its path', createPlainLink('/(voice)/list?jumpFrom=kb', '{"a":1}'), '/(voice)/list?jumpFrom=kb&a=1'],
  ['has a backslash in its params', createPlainLink('/link', '{"title":"a\\nb"}'), '/link?title=a%0Ab'],
  ['has escaped quotes', createPlainLink('/link', '{\\"title\\":\\"a\\"}'), '/link?title=a'],
  ['has broken params', createPlainLink('/link', '{'), '/link'],
  ['belongs to the WeChat module', 'wx123://wechat_sdk?x=1', ''],
  ['only opens the app', 'nemb://', '/'],
  ['has another site as its path', createPlainLink('//example.com/x'), ''],
  ['hides another site behind a backslash', createPlainLink('/\\example.com'), ''],
  ['is the URL of another site', 'https://example.com/x', ''],
  ['is a blank page', 'about:blank', ''],
  ['is a path of the app', '/(tabs)/mine', '/(tabs)/mine'],
])('resolves a plain link that %s', (_case, url, opened) => {
  const { path: resolved, reactivation } = resolveIncomingSystemPath(url);
  expect(reactivation.kind).toBe('not-reactivation');
  expect(resolved).toBe(opened ?? '/webview?uri=https%3A%2F%2Fa.cn%2F%3Fb%3D1&n=2&o=%7B%22p%22%3A1%7D');
});

it('never shortens the paths of two pages to the same one', () => {
  const pages = globSync('(*)/*.tsx', { cwd: path.join(__dirname, '../../routes') })
    .filter((file) => !file.includes('_layout'))
    .map((file) => `/${file.replace('.tsx', '')}`);
  const pagesByShortPath = new Map<string, string>();
  for (const page of pages) {
    const short = canonicalizeRouterPath(page);
    expect([page, pagesByShortPath.get(short)]).toEqual([page, undefined]);
    pagesByShortPath.set(short, page);
  }
});
