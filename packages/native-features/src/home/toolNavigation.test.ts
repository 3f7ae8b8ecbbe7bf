import { router } from 'expo-router';
import { useTouristModeStore } from '../account/touristMode';
import { configure } from '../core/config';
import { showToast } from '../core/toast';
import { navigateToToolDirect } from './toolNavigation';
import { isToolSupported } from './toolRoutes';

jest.mock('../core/toast');

const push = jest.spyOn(router, 'push').mockImplementation(() => {});

beforeEach(() => {
  jest.clearAllMocks();
  configure({ deferredLoginToolTypes: [1, 10, 115, 164, 257], aiStory: { enabled: true } });
  useTouristModeStore.setState({ tourist_mode: false });
});

it.each<[string, Parameters<typeof navigateToToolDirect>, object]>([
  ['its task type as a parameter', [1, '智能二创'], { pathname: '/(videoClip)/uploadVideo', params: { clipType: 1 } }],
  ['no parameters', [10], { pathname: '/(videoClip)/hight-mix', params: {} }],
  [
    'a template page',
    [164],
    { pathname: '/(videoClip)/template-detail', params: { templateId: 164, templateTitle: 'AI电商' } },
  ],
  ['a story style', [257, '', { storyStyle: 'ink' }], { pathname: '/(shop)/ai-story', params: { storyStyle: 'ink' } }],
  ['a given clipType', [115, '', { clipType: 7 }], { pathname: '/(novel)/aiAnime', params: { clipType: 7 } }],
  ['an unknown return type', [10, '', { returnType: 3 }], { pathname: '/(videoClip)/hight-mix', params: {} }],
  ['a task type as text, which requires a login', ['10'], { pathname: '/login' }],
])('opens a tool with %s', (_case, call, target) => {
  navigateToToolDirect(...call);
  expect(push.mock.calls).toEqual([[target]]);
});

it.each<[string, Parameters<typeof navigateToToolDirect>, string]>([
  ['without a page', [25, '成语故事'], '敬请期待'],
  ['named like a property of all objects', ['constructor'], '敬请期待'],
  ['with the type of a story as text', ['255'], '敬请期待'],
  ['with an empty URL', [1, '', { returnType: 4 }], '页面地址无效'],
  ['with a script URL', [1, '', { returnType: 4, returnUrl: 'javascript:alert(1)' }], '页面地址无效'],
])('shows a toast for a tool %s', (_case, call, message) => {
  navigateToToolDirect(...call);
  expect(push).not.toHaveBeenCalled();
  expect(showToast).toHaveBeenCalledWith(message);
});

it('supports stories only if the configuration enables them', () => {
  configure({ aiStory: { enabled: false } });
  expect([isToolSupported(257), isToolSupported(1)]).toEqual([false, true]);
});

it('opens web pages for signed-in users only', () => {
  const open = () => navigateToToolDirect(1, '活动', { returnType: 4, returnUrl: 'HTTPS://pages.invalid/a' });
  open();
  useTouristModeStore.setState({ tourist_mode: true });
  open();
  expect(push.mock.calls).toMatchObject([
    [{ pathname: '/login' }],
    [{ pathname: '/webview', params: { uri: 'HTTPS://pages.invalid/a', title: '活动' } }],
  ]);
});
