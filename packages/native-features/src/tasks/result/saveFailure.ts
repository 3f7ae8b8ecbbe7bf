import { isRecord } from '../../core/utils/records';

const DOWNLOAD_FAILURES: { [code: number]: string | undefined } = {
  400: '视频地址无效',
  404: '视频文件不存在',
  408: '下载超时，请检查网络',
  500: '下载失败，请重试',
};

const OTHER_FAILURES = [
  { sign: /[pP]ermission/, text: '没有相册权限' },
  { sign: /space|storage/, text: '存储空间不足' },
  { sign: /[nN]etwork/, text: '网络错误，请检查网络连接' },
];

/** Why a video was not saved, in words for the user. */
export function describeSaveFailure(error: unknown) {
  const {
    name,
    code,
    message = '',
  }: { name?: unknown; code?: unknown; message?: unknown } = error instanceof Error || isRecord(error) ? error : {};
  const text = String(message);
  if (name !== 'DownloadError') return OTHER_FAILURES.find(({ sign }) => sign.test(text))?.text ?? '保存失败';
  if (code === 500 && text.includes('验证失败')) return '视频文件损坏';
  return DOWNLOAD_FAILURES[Number(code)] ?? '保存失败，请重试';
}
