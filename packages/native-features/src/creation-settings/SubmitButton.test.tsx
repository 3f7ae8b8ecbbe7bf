import { act, render, screen } from '@testing-library/react-native';
import { press as pressElement } from '../../../../test/app';
import { goToLogin } from '../account/loginGate';
import { userInfoInit, useUserStore } from '../account/userStore';
import { configure } from '../core/config';
import { showToast } from '../core/toast';
import { getSingleSubmitButtonWidth, SubmitButton } from './SubmitButton';
import { SubmitButton2 } from './SubmitButton2';

jest.mock('../account/loginGate', () => ({
  ...jest.requireActual('../account/loginGate'),
  goToLogin: jest.fn(),
}));
jest.mock('../core/toast', () => ({ showToast: jest.fn() }));

const GUEST_TOOL = 18;
const onHandleNext = jest.fn();
const signIn = (ticket: string) => useUserStore.setState({ userInfo: { ...userInfoInit, ticket } });

const press = (text: string) => pressElement(screen.getByText(text));

beforeEach(() => {
  jest.clearAllMocks();
  configure({ deferredLoginToolTypes: [GUEST_TOOL] });
  signIn('');
});

it('submits only after the login', async () => {
  await render(<SubmitButton submitText="生成" taskType={GUEST_TOOL} onHandleNext={onHandleNext} />);
  await press('生成');
  expect(goToLogin).toHaveBeenCalledTimes(1);
  expect(onHandleNext).not.toHaveBeenCalled();
  signIn('ticket');
  await press('生成');
  expect(onHandleNext).toHaveBeenCalledWith('primary');
});

it.each([
  ['submits if the login is not deferred for the tool', { taskType: 2 }, 0, 1],
  ['requests a login if `forceDeferredLogin` is set', { taskType: 2, forceDeferredLogin: true }, 1, 0],
  ['does nothing if the check returns false', { taskType: GUEST_TOOL, onBeforeSubmit: async () => false }, 0, 0],
  [
    'does nothing if the check rejects',
    { taskType: 2, onBeforeSubmit: () => Promise.reject(new Error('offline')) },
    0,
    0,
  ],
  ['calls only `onHandleCustomPress` if it is set', { taskType: GUEST_TOOL, onHandleCustomPress: () => {} }, 0, 0],
  ['does nothing if the button is disabled', { taskType: 2, disabled: true }, 0, 0],
])('a guest’s press %s', async (_case, props, logins, submissions) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await render(<SubmitButton submitText="生成" onHandleNext={onHandleNext} {...props} />);
  await press('生成');
  expect(goToLogin).toHaveBeenCalledTimes(logins);
  expect(onHandleNext).toHaveBeenCalledTimes(submissions);
});

it('submits once if pressed again during the check, and not at all after the page has closed', async () => {
  const checks: ((allowed: boolean) => void)[] = [];
  const onBeforeSubmit = () => new Promise<boolean>((resolve) => checks.push(resolve));
  const finishChecks = () => act(async () => checks.forEach((resolve) => void resolve(true)));
  const page = await render(<SubmitButton submitText="生成" {...{ onBeforeSubmit, onHandleNext }} />);
  await press('生成');
  await press('生成');
  await finishChecks();
  expect(onHandleNext).toHaveBeenCalledTimes(1);
  await press('生成');
  await page.unmount();
  await finishChecks();
  expect(onHandleNext).toHaveBeenCalledTimes(1);
});

it('does not submit while the parameters are loading', async () => {
  const button = (paramsReady: boolean) => (
    <SubmitButton2 submitText="生成" secondaryText="预览" taskType={GUEST_TOOL} {...{ paramsReady, onHandleNext }} />
  );
  await render(button(false));
  await press('预览');
  expect(showToast).not.toHaveBeenCalled();
  signIn('ticket');
  await press('预览');
  expect(showToast).toHaveBeenCalledWith('正在加载参数配置，请稍候');
  await screen.rerender(button(true));
  await press('预览');
  expect(onHandleNext.mock.calls).toEqual([['secondary']]);
});

it.each([
  [750, 704],
  [320, 300],
])('a window width of %d makes a single button %d wide', (windowWidth, expected) => {
  expect(getSingleSubmitButtonWidth((length) => length, windowWidth)).toBe(expected);
});
