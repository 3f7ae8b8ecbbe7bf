import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { isRecord } from '../../core/utils/records';

const DOWNLOAD_ERRORS: { [code: number]: string | undefined } = {
  400: '视频地址无效',
  404: '视频文件不存在',
  408: '下载超时，请检查网络',
  500: '下载失败，请重试',
};

/** Errors of the system and of host apps can be told apart only by their text. */
const OTHER_ERRORS = [
  { pattern: /[pP]ermission/, text: '没有相册权限' },
  { pattern: /space|storage/, text: '存储空间不足' },
  { pattern: /[nN]etwork/, text: '网络错误，请检查网络连接' },
];

/** Returns the text that tells the user why a video was not saved. */
export function describeSaveFailure(error: unknown) {
  if (error instanceof AlbumAccessDenied) return '没有相册权限';
  const {
    name,
    code,
    message = '',
  }: { name?: unknown; code?: unknown; message?: unknown } = error instanceof Error || isRecord(error) ? error : {};
  const text = String(message);
  if (name !== 'DownloadError') return OTHER_ERRORS.find(({ pattern }) => pattern.test(text))?.text ?? '保存失败';
  if (code === 500 && text.includes('验证失败')) return '视频文件损坏';
  return DOWNLOAD_ERRORS[Number(code)] ?? '保存失败，请重试';
}
