import { type StreamPostError, streamPost } from '../../core/requests/streamPost';
import type { PlainRecord } from '../../core/utils/records';
import { read } from '../../core/utils/schema';
import { streamText, type TextStream, type TextStreamRequest } from './streamText';

jest.mock('../../core/requests/streamPost', () => ({ streamPost: jest.fn() }));
const stopStream = jest.fn();

/** The stream ends with a chunk that is marked as the last, without such a chunk, or with an error. */
type End = 'last' | 'done' | StreamPostError;

function mockStream(chunks: PlainRecord[], end?: End) {
  jest.mocked(streamPost).mockImplementation(({ schema, onChunk, onError, onDone }) => {
    for (const chunk of chunks) onChunk(read(schema, chunk), end === 'last' && chunk === chunks.at(-1));
    if (end === 'done') onDone();
    else if (end && end !== 'last') onError(end);
    return stopStream;
  });
}

beforeEach(() => {
  jest.clearAllMocks();
  mockStream([]);
});

const flush = () => new Promise((resolve) => setTimeout(resolve));
const previous: TextStream = { status: 'success', text: '晴天', reason: '' };
function start(options: Partial<TextStreamRequest> = {}) {
  const states: TextStream[] = [];
  const request = { path: '/write', getData: async () => ({}), failureText: '写作失败', ...options };
  const stop = streamText(request, previous, (stream) => states.push(stream));
  return { states, stop };
}
const failUpload = () => Promise.reject(new Error('图片上传失败'));

const first = { polished_text: '雨后' };
const offline: StreamPostError = { kind: 'network', message: '网络错误' };
const signedOut: StreamPostError = { kind: 'http', code: 401, message: '登录已过期' };

it.each<[string, PlainRecord[], End, TextStream]>([
  [
    'a complete text',
    [{ polished_text: '\n' }, first, { polished_text: '的街' }],
    'last',
    { status: 'success', text: '雨后的街', reason: '' },
  ],
  [
    'a complete text without an end mark',
    [{ description: '雨' }],
    'done',
    { status: 'success', text: '雨', reason: '' },
  ],
  ['an empty text', [{ polished_text: ' ' }], 'last', { status: 'error', text: '', reason: '未生成有效内容，请重试' }],
  ['an interrupted text', [first], offline, { status: 'error', text: '雨后', reason: '网络错误' }],
  [
    'a rejected request',
    [{ status: 'FAIL', error_message: '换个说法' }],
    'last',
    { status: 'error', text: '', reason: '换个说法' },
  ],
  [
    'a rejected request without a reason',
    [{ status: 'Fail' }],
    'last',
    { status: 'error', text: '', reason: '写作失败' },
  ],
  ['an expired login', [first], signedOut, previous],
])('reports the outcome of %s', async (_case, chunks, end, expected) => {
  mockStream(chunks, end);
  const { states } = start();
  await flush();
  expect(states[0]).toEqual({ status: 'running', text: '', reason: '' });
  expect(states.at(-1)).toEqual(expected);
});

it('reports an error if the expected end mark is missing', async () => {
  mockStream([first], 'done');
  const { states } = start({ hasEndMark: true });
  await flush();
  expect(states.at(-1)).toEqual({ status: 'error', text: '雨后', reason: '生成连接已结束，请重试' });
});

it.each<[string, () => Promise<never>, TextStream]>([
  ['reports the error of a failed upload', failUpload, { status: 'error', text: '', reason: '图片上传失败' }],
  ['restores the previous text if the login expires during the upload', () => Promise.reject(signedOut), previous],
])('%s', async (_case, getData, expected) => {
  const { states } = start({ getData });
  await flush();
  expect(states.at(-1)).toEqual(expected);
});

it.each([
  ['are uploaded', {}],
  ['fail to upload', { getData: failUpload }],
])('sends no request when stopped before its files %s', async (_case, options) => {
  const { states, stop } = start(options);
  stop();
  await flush();
  expect(states).toHaveLength(1);
  expect(streamPost).not.toHaveBeenCalled();
});

it('cancels the request when stopped', async () => {
  const { stop } = start();
  await flush();
  stop();
  expect(stopStream).toHaveBeenCalledTimes(1);
});
