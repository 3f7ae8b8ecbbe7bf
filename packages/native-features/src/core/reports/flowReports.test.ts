import { configure } from '../config';
import type { HostConfig } from '../config.types';
import { handleFFmpegError, reportStatistics } from './flowReports';

const httpPost = jest.fn().mockResolvedValue({ code: 200 });
configure({ getHost: async () => ({ apiHost: 'https://api.test' }) as HostConfig, httpPost });

const flush = () => new Promise(setImmediate);
const getSentReports = async () => {
  await flush();
  return httpPost.mock.calls.map(([{ data }]) => [data.type, data.msg]);
};
beforeEach(() => httpPost.mockClear());

const STEP = { code: 1, module: 'getUploadLink' };
const TYPE = '【青梧映帧AI】-getUploadLink-1-error';
const withoutMessage = { status: 403 };

it.each([
  ['a text', '获取上传凭证异常', { code: -200, message: '获取上传凭证异常' }, [[TYPE, '"获取上传凭证异常"']]],
  ['a code', { code: 5, message: 'no space' }, { code: 5, message: 'no space' }, [[TYPE, '"no space"']]],
  ['a code that is a text', { code: '5', message: 'x' }, { code: -200, message: 'x' }, [[TYPE, '"x"']]],
  ['no message', withoutMessage, { code: -200, message: withoutMessage }, [[TYPE, '{"status":403}']]],
  ['a cancellation', { code: -1, message: 'stopped' }, { code: -1, message: 'stopped' }, []],
])('reports and normalizes a failure with %s', async (_case, error, normalized, reports) => {
  expect(handleFFmpegError(error, STEP)).toEqual(normalized);
  expect(await getSentReports()).toEqual(reports);
});

it('only reports errors, with the names of the app and the task', async () => {
  configure({ appName: '小映' });
  reportStatistics({ code: 1110100, module: '视频获取', action: 'error', taskID: '7', msg: '' });
  reportStatistics({ code: 1110100, module: '视频获取', action: 'success' });
  expect(await getSentReports()).toEqual([['【小映】-视频获取-1110100-7-error', '"未知错误"']]);
});

it('does not throw when a report can’t be sent', async () => {
  const onUnhandled = jest.fn();
  process.on('unhandledRejection', onUnhandled);
  httpPost.mockRejectedValueOnce('Network Error');
  const circular: Record<string, unknown> = {};
  circular.self = circular;

  reportStatistics({ ...STEP, action: 'error' });
  expect(() => reportStatistics({ ...STEP, action: 'error', msg: circular })).not.toThrow();
  await flush();
  process.off('unhandledRejection', onUnhandled);
  expect(onUnhandled).not.toHaveBeenCalled();
});
