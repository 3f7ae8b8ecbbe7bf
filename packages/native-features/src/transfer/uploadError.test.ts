import { describeFailure } from './uploadError';

it.each([
  ['PUT https://storage.test/a.mp4?signature=s failed', { message: 'PUT … failed' }],
  [new Error('HTTP 403'), { message: 'HTTP 403' }],
  [
    { code: 500, msg: '文件不完整' },
    { code: 500, message: '文件不完整' },
  ],
  [undefined, { message: '' }],
])('tells of a failure without giving away addresses: %s', (error, expected) => {
  expect(describeFailure(error)).toEqual(expected);
});
