import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { DownloadError } from '../../transfer/DownloadManager';
import { describeSaveFailure } from './saveFailure';

it.each([
  [new DownloadError(404, '本地文件不存在'), '视频文件不存在'],
  [new DownloadError(500, '下载失败 (已重试3次): 文件验证失败'), '视频文件损坏'],
  [new DownloadError(500, '下载失败 (已重试3次): HTTP 403'), '下载失败，请重试'],
  [new DownloadError(418, ''), '保存失败，请重试'],
  [new AlbumAccessDenied(), '没有相册权限'],
  [new Error('No space left on device'), '存储空间不足'],
  ['nothing known', '保存失败'],
])('describes the error "%s" as %s', (error, expected) => {
  expect(describeSaveFailure(error)).toBe(expected);
});
