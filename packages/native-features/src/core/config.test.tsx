import { getTaskProgressConfig, getVideoGenConfig } from '../components/pageConfig';
import {
  configure,
  DEFAULT_APP_NAME,
  getAppName,
  getConfig,
  getDialogCancelButtonProps,
  getMineConfig,
  getTheme,
  isDeferredLoginToolType,
  shouldShowLogout,
} from './config';
import { getAiStatement } from './texts/aiStatement';

it('has defaults before it is configured', () => {
  expect(getConfig()).toEqual({});
  expect(getAppName()).toBe(DEFAULT_APP_NAME);
  expect(getTaskProgressConfig()).toMatchObject({ homePath: '/', renderHeader: expect.any(Function) });
  expect(getMineConfig()).toEqual({
    menu: { showIcons: true, showAboutVersion: false },
    showAboutUs: true,
    showDevToolsInDev: false,
    webviewInsetBottom: false,
  });
  expect(shouldShowLogout()).toBe(true);
  expect(isDeferredLoginToolType(1)).toBe(false);
});

it('replaces a whole section, but not the others', () => {
  configure({ appName: '映帧', taskProgress: { homeButtonVariant: 'secondary' } });
  configure({ taskProgress: { homePath: '/mine' } });
  expect(getAppName()).toBe('映帧');
  expect(getTaskProgressConfig().homePath).toBe('/mine');
  expect(getTaskProgressConfig().homeButtonVariant).toBeUndefined();
});

it('replaces null with the default', () => {
  // @ts-expect-error: host apps can be written in JavaScript
  configure({ videoGen: { switchScale: null, selectedColor: 'red' } });
  expect(getVideoGenConfig()).toMatchObject({ switchScale: 1, selectedColor: 'red' });
});

it('merges each theme with the default theme, not with the previous one', () => {
  configure({ theme: { button: { primaryTextColor: 'black' } } });
  expect(getTheme().button).toEqual({ primaryGradient: ['#F533FE', '#5436FE', '#3CEBFF'], primaryTextColor: 'black' });
  configure({ theme: { switch: { onColor: 'green' } } });
  configure({ appName: '映帧' });
  expect(getTheme().button.primaryTextColor).toBe('#fff');
  expect(getTheme().switch.onColor).toBe('green');
});

it('applies the theme to cancel buttons only when this is configured', () => {
  configure({ theme: { dialog: { secondaryButtonColors: ['navy', 'black'] } } });
  expect(getDialogCancelButtonProps()).toEqual({});
  configure({ dialogs: { useThemeForCancelButtons: true } });
  expect(getDialogCancelButtonProps()).toMatchObject({
    colors: ['navy', 'black'],
    style: { backgroundColor: 'navy' },
    textStyle: { color: '#fff' },
  });
});

it('does not accept a text as a deferred tool type', () => {
  configure({ deferredLoginToolTypes: [1] });
  expect([1, '1', 2].map(isDeferredLoginToolType)).toEqual([true, false, false]);
});

it('the AI statement contains the configured app name', () => {
  configure({ appName: '小映' });
  expect(getAiStatement().split('小映')).toHaveLength(3);
  expect(getAiStatement()).not.toContain(DEFAULT_APP_NAME);
});
