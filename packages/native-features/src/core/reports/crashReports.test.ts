import { crashReports as client } from 'platform/src/crashReports/crashReports';
import {
  flowBreadcrumb,
  flowError,
  initCrashReport,
  isCancelledError,
  isHighMixClipType,
  maskPhone,
  setHighMixUser,
} from './crashReports';

const setUser = jest.spyOn(client, 'setUser').mockImplementation(() => {});
const setTag = jest.spyOn(client, 'setTag').mockImplementation(() => {});
const setContext = jest.spyOn(client, 'setContext').mockImplementation(() => {});
const addBreadcrumb = jest.spyOn(client, 'addBreadcrumb').mockImplementation(() => {});
const captureException = jest.spyOn(client, 'captureException').mockImplementation(() => {});

beforeEach(() => jest.clearAllMocks());

it('sends nothing until it is enabled', () => {
  setHighMixUser({ passid: 7 });
  flowError('submit', new Error('failed'));
  for (const call of [setUser, setTag, setContext, addBreadcrumb, captureException])
    expect(call).not.toHaveBeenCalled();
  initCrashReport({ enabled: true, appId: 'nemb' });
  expect(setTag).toHaveBeenCalledWith('app', 'nemb');
});

it.each([
  ['a code of -1', { code: -1 }, true],
  ['a cancelled type', { type: 'CANCELLED' }, true],
  ['an English message', new Error('Request Canceled'), true],
  ['a Chinese message', '用户取消', true],
  ['error 5', new Error('Operation failed, error 5.'), true],
  ['error 502', new Error('Server error 502'), false],
  ['nothing', null, false],
])('%s is a cancellation: %s', (_case, error, expected) => {
  expect(isCancelledError(error)).toBe(expected);
});

it('only adds a breadcrumb for a cancelled step', () => {
  flowError('oss_upload', { code: -1, message: 'stopped' }, { taskType: 10 });
  expect(addBreadcrumb).toHaveBeenCalledWith({
    category: 'high_mix',
    message: 'oss_upload_error',
    level: 'error',
    data: { step: 'oss_upload', phase: 'error', appId: 'nemb', taskType: 10, cancelled: true, error: 'stopped' },
  });
  expect(captureException).not.toHaveBeenCalled();
});

it('captures an exception with the name of a failed step', () => {
  flowError('submit', 'no answer', { taskType: 22 });
  expect(captureException).toHaveBeenCalledWith(new Error('[high_mix] submit_error: no answer'), {
    tags: { high_mix_step: 'submit', flow: 'high_mix', clip_type: '22' },
    extra: { appId: 'nemb', step: 'submit', taskType: 22, errorCode: undefined },
  });
  const original = new Error('own');
  flowError('submit', original);
  expect(captureException.mock.lastCall?.[0]).toBe(original);
});

it('does not report a guest as a user, and masks phone numbers', () => {
  setHighMixUser({ passid: 0, phone: '13800001234', is_tourist: 1 });
  expect(setUser).not.toHaveBeenCalled();
  expect(setContext).toHaveBeenCalledWith('user', { phone: '138****1234', is_tourist: 1 });
  expect(maskPhone('123456')).toBe('123456');
});

it('ignores errors of the reporter', () => {
  addBreadcrumb.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  expect(() => flowBreadcrumb('submit', '')).not.toThrow();
});

it('only recognises the high-mix tools', () => {
  expect([10, 22, '10', 14].map(isHighMixClipType)).toEqual([true, true, false, false]);
});
