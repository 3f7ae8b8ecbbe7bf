import { describeFailure } from './uploadError';

it.each([
  ['PUT https://storage.test/a.mp4?signature=s failed', { message: 'PUT … failed' }],
  [new Error('HTTP 403'), { message: 'HTTP 403' }],
  [
    { code: 500, msg: '文件不完整' },
    { code: 500, message: '文件不完整' },
  ],
  [undefined, { message: '' }],
])('describes an error without URLs: %s', (error, expected) => {
  expect(describeFailure(error)).toEqual(expected);
});
