import { crashReportLog } from '../core/reports/crashReports';
import { getFileName } from './fileNames';

/** LOST: trying again is of no use, the user has to pick the file anew. */
type Kind = 'UPLOAD' | 'NETWORK' | 'CANCELLED' | 'GET_LINK' | 'LOST';

/** Why a file did not go up, in words for the user. */
export class UploadError extends Error {
  constructor(
    message: string,
    readonly type: Kind = 'UPLOAD',
    readonly code?: string | number,
  ) {
    super(message);
    this.name = 'UploadError';
  }
}

export const toMissingFileError = (file: string) => new UploadError(`${getFileName(file)}已失效，请重新选择`, 'LOST');
export const isFileMissing = (error: unknown): error is UploadError =>
  error instanceof UploadError && error.type === 'LOST';

/** Addresses of files may be signed: who reads one could open the file, or write it. */
const withoutAddresses = (text: string) => text.replace(/https?:\/\/\S+/gi, '…');

export function describeFailure(error: unknown) {
  const { code, message, msg }: { code?: unknown; message?: unknown; msg?: unknown } =
    typeof error === 'object' && error !== null ? error : { message: error };
  return {
    code: typeof code === 'number' || typeof code === 'string' ? code : undefined,
    message: withoutAddresses(String(message ?? msg ?? '')),
  };
}

export const reportUploadFailure = (step: string, error: unknown) =>
  crashReportLog('文件上传', { level: 'error', extra: { step, ...describeFailure(error) } });
