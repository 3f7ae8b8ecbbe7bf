import { type StreamPostError, streamPost } from '../../core/requests/streamPost';
import type { PlainRecord } from '../../core/utils/records';
import { read } from '../../core/utils/schema';
import { streamText, type TextStream, type TextStreamRequest } from './streamText';

jest.mock('../../core/requests/streamPost', () => ({ streamPost: jest.fn() }));
const stopStream = jest.fn();

/** How the stream ends: with its last chunk, after it, or with a failure. */
type End = 'last' | 'done' | StreamPostError;

function answer(chunks: PlainRecord[], end?: End) {
  jest.mocked(streamPost).mockImplementation(({ shape, onChunk, onError, onDone }) => {
    for (const chunk of chunks) onChunk(read(shape, chunk), end === 'last' && chunk === chunks.at(-1));
    if (end === 'done') onDone();
    else if (end && end !== 'last') onError(end);
    return stopStream;
  });
}

beforeEach(() => {
  jest.clearAllMocks();
  answer([]);
});

const settle = () => new Promise((next) => setTimeout(next));
const before: TextStream = { status: 'success', text: '晴天', reason: '' };
function write(more: Partial<TextStreamRequest> = {}) {
  const told: TextStream[] = [];
  const request = { path: '/write', getData: async () => ({}), failure: '写作失败', ...more };
  const stop = streamText(request, before, (writing) => told.push(writing));
  return { told, stop };
}
const noPicture = () => Promise.reject(new Error('图片上传失败'));

const first = { polished_text: '雨后' };
const offline: StreamPostError = { kind: 'network', message: '网络错误' };
const signedOut: StreamPostError = { kind: 'http', code: 401, message: '登录已过期' };

it.each<[string, PlainRecord[], End, TextStream]>([
  [
    'complete',
    [{ polished_text: '\n' }, first, { polished_text: '的街' }],
    'last',
    { status: 'success', text: '雨后的街', reason: '' },
  ],
  ['complete without saying so', [{ description: '雨' }], 'done', { status: 'success', text: '雨', reason: '' }],
  ['blank', [{ polished_text: ' ' }], 'last', { status: 'error', text: '', reason: '未生成有效内容，请重试' }],
  ['cut off', [first], offline, { status: 'error', text: '雨后', reason: '网络错误' }],
  [
    'refused',
    [{ status: 'FAIL', error_message: '换个说法' }],
    'last',
    { status: 'error', text: '', reason: '换个说法' },
  ],
  ['refused without a reason', [{ status: 'Fail' }], 'last', { status: 'error', text: '', reason: '写作失败' }],
  ['met by an expired login', [first], signedOut, before],
])('a text that is %s', async (_case, chunks, end, expected) => {
  answer(chunks, end);
  const { told } = write();
  await settle();
  expect(told[0]).toEqual({ status: 'running', text: '', reason: '' });
  expect(told.at(-1)).toEqual(expected);
});

it('has broken off when an endpoint that marks the end has not', async () => {
  answer([first], 'done');
  const { told } = write({ marksEnd: true });
  await settle();
  expect(told.at(-1)).toEqual({ status: 'error', text: '雨后', reason: '生成连接已结束，请重试' });
});

it.each<[string, () => Promise<never>, TextStream]>([
  ['tells why there is nothing to send', noPicture, { status: 'error', text: '', reason: '图片上传失败' }],
  ['is as before when the login has expired meanwhile', () => Promise.reject(signedOut), before],
])('%s', async (_case, getData, expected) => {
  const { told } = write({ getData });
  await settle();
  expect(told.at(-1)).toEqual(expected);
});

it.each([
  ['is ready', {}],
  ['has failed', { getData: noPicture }],
])('a text that was stopped before its data %s is not asked for', async (_case, more) => {
  const { told, stop } = write(more);
  stop();
  await settle();
  expect(told).toHaveLength(1);
  expect(streamPost).not.toHaveBeenCalled();
});

it('ends the request when it is stopped', async () => {
  const { stop } = write();
  await settle();
  stop();
  expect(stopStream).toHaveBeenCalledTimes(1);
});
