import { router } from 'expo-router';
import { useTouristModeStore } from '../../account/touristMode';
import { showToast } from '../../core/toast';
import type { HomeV2Item } from '../homeV2Data';
import { navigateFromHomeV2Item } from './navigateFromHomeV2Item';

jest.mock('../../core/toast');
const push = jest.spyOn(router, 'push').mockImplementation(() => {});
const replace = jest.spyOn(router, 'replace').mockImplementation(() => {});
const switchTab = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  useTouristModeStore.setState({ tourist_mode: true });
});

it.each<[string, HomeV2Item, unknown]>([
  ['a tool', { clip_type: 10, return_type: 1 }, { pathname: '/(videoClip)/hight-mix' }],
  ['the tool of an item without a return type', { clip_type: 10 }, { pathname: '/(videoClip)/hight-mix' }],
  [
    'a drama with its story style',
    { clip_type: 209, name: '真人短剧' },
    { pathname: '/(shop)/ai-short-drama', params: { storyStyle: 2 } },
  ],
  [
    'a template',
    { return_type: 2, clip_type: 217, name: '成语故事' },
    { pathname: '/(videoClip)/template-detail', params: { templateId: 217, templateTitle: '成语故事' } },
  ],
  ['a home tab', { return_type: 3, tab_type: 2 }, { pathname: '/(videoClip)/category', params: { tabId: 2 } }],
])('opens %s', (_case, item, target) => {
  navigateFromHomeV2Item(item);
  expect(push.mock.calls).toMatchObject([[target]]);
});

it('switches tabs instead of opening a page when called inside the tabbed home', () => {
  navigateFromHomeV2Item({ return_type: 3, tab_type: 2 }, switchTab);
  expect(switchTab).toHaveBeenCalledWith(2);
  navigateFromHomeV2Item({ return_type: 3, tab_type: 11 }, switchTab);
  expect(replace).toHaveBeenCalledWith({ pathname: '/(tabs)/template' });
  expect(switchTab).toHaveBeenCalledTimes(1);
  expect(push).not.toHaveBeenCalled();
});

it('shows a toast for a relative web page URL', () => {
  navigateFromHomeV2Item({ return_type: 4, return_url: '/activity' });
  expect(showToast).toHaveBeenCalledWith('页面地址无效');
  expect(push).not.toHaveBeenCalled();
});
