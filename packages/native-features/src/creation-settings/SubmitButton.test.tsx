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

const OPEN_TOOL = 18;
const onHandleNext = jest.fn();
const signIn = (ticket: string) => useUserStore.setState({ userInfo: { ...userInfoInit, ticket } });

const press = (text: string) => pressElement(screen.getByText(text));

beforeEach(() => {
  jest.clearAllMocks();
  configure({ deferredLoginToolTypes: [OPEN_TOOL] });
  signIn('');
});

it('asks for the login, and goes on after it', async () => {
  await render(<SubmitButton submitText="生成" taskType={OPEN_TOOL} onHandleNext={onHandleNext} />);
  await press('生成');
  expect(goToLogin).toHaveBeenCalledTimes(1);
  expect(onHandleNext).not.toHaveBeenCalled();
  signIn('ticket');
  await press('生成');
  expect(onHandleNext).toHaveBeenCalledWith('primary');
});

it.each([
  ['a tool that is never open to guests', { taskType: 2 }, 0, 1],
  ['any tool that insists on the login', { taskType: 2, forceDeferredLogin: true }, 1, 0],
  ['a veto', { taskType: OPEN_TOOL, onBeforeSubmit: async () => false }, 0, 0],
  ['a veto that breaks', { taskType: 2, onBeforeSubmit: () => Promise.reject(new Error('offline')) }, 0, 0],
  ['a press of its own', { taskType: OPEN_TOOL, onHandleCustomPress: () => {} }, 0, 0],
  ['a disabled button', { taskType: 2, disabled: true }, 0, 0],
])('handles %s', async (_case, props, logins, submissions) => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await render(<SubmitButton submitText="生成" onHandleNext={onHandleNext} {...props} />);
  await press('生成');
  expect(goToLogin).toHaveBeenCalledTimes(logins);
  expect(onHandleNext).toHaveBeenCalledTimes(submissions);
});

it('submits once whatever is pressed during the check, and nothing from a page that was left', async () => {
  const checks: ((allowed: boolean) => void)[] = [];
  const onBeforeSubmit = () => new Promise<boolean>((resolve) => checks.push(resolve));
  const endChecks = () => act(async () => checks.forEach((pass) => void pass(true)));
  const page = await render(<SubmitButton submitText="生成" {...{ onBeforeSubmit, onHandleNext }} />);
  await press('生成');
  await press('生成');
  await endChecks();
  expect(onHandleNext).toHaveBeenCalledTimes(1);
  await press('生成');
  await page.unmount();
  await endChecks();
  expect(onHandleNext).toHaveBeenCalledTimes(1);
});

it('waits for the parameters, after the login', async () => {
  const button = (paramsReady: boolean) => (
    <SubmitButton2 submitText="生成" secondaryText="预览" taskType={OPEN_TOOL} {...{ paramsReady, onHandleNext }} />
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
])('in a window of %d a lone button is %d wide', (windowWidth, expected) => {
  expect(getSingleSubmitButtonWidth((length) => length, windowWidth)).toBe(expected);
});
