import { crashReportLog } from '../core/reports/crashReports';
import { getFileLabel } from './fileLabels';

/**
 * `LOST`: the file no longer exists, so a retry is useless and the user has to pick a file again.
 * `STORAGE_FULL`: the phone has no space for the temporary files of an upload.
 */
type ErrorType = 'UPLOAD' | 'NETWORK' | 'STORAGE_FULL' | 'CANCELLED' | 'GET_LINK' | 'LOST';

/** The message is shown to the user. */
export class UploadError extends Error {
  constructor(
    message: string,
    readonly type: ErrorType = 'UPLOAD',
    readonly code?: string | number,
  ) {
    super(message);
    this.name = 'UploadError';
  }
}

export const toMissingFileError = (file: string) => new UploadError(`${getFileLabel(file)}已失效，请重新选择`, 'LOST');
export const isFileMissing = (error: unknown): error is UploadError =>
  error instanceof UploadError && error.type === 'LOST';

/** Reports must not contain signed URLs, which give access to files. */
const removeUrls = (text: string) => text.replace(/https?:\/\/\S+/gi, '…');

export function describeFailure(error: unknown) {
  const { code, message, msg }: { code?: unknown; message?: unknown; msg?: unknown } =
    typeof error === 'object' && error !== null ? error : { message: error };
  return {
    code: typeof code === 'number' || typeof code === 'string' ? code : undefined,
    message: removeUrls(String(message ?? msg ?? '')),
  };
}

export const reportUploadFailure = (step: string, error: unknown) =>
  crashReportLog('文件上传', { level: 'error', extra: { step, ...describeFailure(error) } });
