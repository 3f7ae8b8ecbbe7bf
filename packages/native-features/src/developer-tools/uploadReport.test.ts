import {
  formatFileSize,
  formatSpeed,
  formatTime,
  getReport,
  type UploadMethod,
  type UploadMetrics,
} from './uploadReport';

/** 1000 bytes in so many milliseconds. */
const upload = (method: UploadMethod, totalTime: number): UploadMetrics => ({
  ...{ method, fileName: 'a.mp4', fileSize: 1000, cdnUrl: '/a.mp4', startTime: 0, endTime: totalTime },
  ...{ totalTime, initTime: 0, uploadTime: totalTime, uploadSpeed: totalTime && 1000 / totalTime },
});

it.each([
  ['the storage is clearly faster', [200], [100], 'oss-sdk', 'OSS SDK 上传速度提升 100.0%，节省时间 100 ms (50.0%)'],
  ['the storage takes twice as long', [100], [200], 'js-upload', 'JS 上传速度更快 50.0%'],
  ['averages are what counts', [100, 300], [200, 200], 'js-upload', 'JS 上传速度更快 25.0%'],
  ['both are about the same', [105], [100], 'oss-sdk', '两种上传方式性能相近'],
  ['a clock that stood still', [0], [100], 'oss-sdk', '两种上传方式性能相近'],
  ['only the storage took the file', [], [100], 'oss-sdk', '仅 OSS SDK 上传成功'],
  ['only the service took the file', [100], [], 'js-upload', '仅 JS 上传成功'],
  ['nobody took the file', [], [], 'oss-sdk', '两种上传方式均失败'],
])('%s', (_case, js, oss, recommended, summary) => {
  const uploads = [...js.map((time) => upload('js-upload', time)), ...oss.map((time) => upload('oss-sdk', time))];
  expect(getReport(uploads)).toMatchObject({ recommended, summary });
});

it('leaves out what cannot be told', () => {
  const report = getReport([upload('js-upload', 0), upload('oss-sdk', 100)]);
  expect(report).toMatchObject({ timeSaved: -100 });
  expect(report).not.toHaveProperty('timeSavedPercent');
  expect(report).not.toHaveProperty('speedImprovement');
});

it.each([
  [formatFileSize, 1023, '1023 B'],
  [formatFileSize, 1024, '1.00 KB'],
  [formatFileSize, 1024 ** 2, '1.00 MB'],
  [formatFileSize, 1024 ** 3, '1.00 GB'],
  [formatTime, -2500, '-2500 ms'],
  [formatTime, 1000, '1.00 s'],
  [formatTime, 60_000, '1.00 min'],
  [formatSpeed, 1, '0.98 KB/s'],
  [formatSpeed, 1048.576, '1.00 MB/s'],
])('%p writes %d as %s', (write, value, expected) => {
  expect(write(value)).toBe(expected);
});
