/*
 * Sends files to storage by PUT requests to links from the upload API, either whole or in parts.
 * For parts, `uploadFileWithMultipart` starts an upload on the server, compares it with the
 * progress stored for the path, sends what is missing, and then has the server validate and
 * complete it. The order matters, because the stored progress is what a later attempt continues
 * from. Failed steps mostly go through `fail`, which reports the cause and builds the error for
 * the user.
 */
import { files } from 'platform/src/files/files';
import { HttpStatusError } from 'platform/src/files/httpStatusError';
import { toSecureUrl } from 'platform/src/files/secureUrl';
import { fileTransfer, type PutAnswer, type PutOptions } from 'platform/src/fileTransfer/fileTransfer';
import { forEachConcurrently } from 'platform/src/fileTransfer/forEachConcurrently';
import {
  completeMultipartUpload,
  initMultipartUpload,
  uploadLink,
  validateMultipartUpload,
} from '../core/api/uploadApi';
import { handleFFmpegError } from '../core/reports/flowReports';
import { storage } from '../core/storage/keyValueStores';
import { MEGABYTE } from '../core/storage/mediaLimits';
import { parseJson } from '../core/utils/records';
import { type Infer, listOf, number, read, record, text } from '../core/utils/schema';
import { fileNameOf } from '../transfer/objectKey';
import { describeFailure, reportUploadFailure, UploadError } from '../transfer/uploadError';

/**
 * The API is told this type when it makes the links, and the PUT sends the same one. Keep them
 * equal, since a signed link can be bound to its content type.
 */
const CONTENT_TYPE = 'application/octet-stream';
/**
 * 20 × 1024 × 1024 bytes, used if the server names no part size.
 */
const DEFAULT_PART_BYTES = 20_971_520;
const PARTS_AT_A_TIME = 3;

const uploadedPart = record({ partNumber: number, etag: text });
type UploadedPart = Infer<typeof uploadedPart>;

/** How far the multipart upload of a file came, so that a later one goes on from there. */
const uploadRecord = record({
  uploadId: text,
  filePath: text,
  fileName: text,
  /** These two tell whether it is still the same file. */
  fileSize: number,
  modifiedAt: number,
  totalChunks: number,
  completedChunks: listOf(number),
  /** In the order in which they were finished. */
  parts: listOf(uploadedPart),
  lastUpdateTime: number,
});
export type MultipartUploadRecord = Infer<typeof uploadRecord>;

/**
 * Keyed by the file's path, so there is one record per path and a newer upload overwrites the
 * older one.
 */
const records = storage('upload_progress');

function report(step: string, cause: unknown) {
  reportUploadFailure(step, cause);
  handleFFmpegError(describeFailure(cause), { code: 1, module: step });
}

/** The makers learn which step failed and why, the user what to do. */
function fail(step: string, message: string, cause: unknown, type?: UploadError['type']) {
  // The error is returned, not thrown, so that callers write `throw fail(...)` and TypeScript sees
  // that the code ends there.
  report(step, cause);
  return new UploadError(message, type, describeFailure(cause).code);
}

export async function getFileSize(path: string) {
  // A rejected `stat` and one without a result are treated alike: reported, then answered with 0.
  // Callers get no exception, and can't tell a failure from an empty file.
  const facts = await files.stat(path).catch(() => undefined);
  if (!facts) report('getFileSize', '获取文件大小失败');
  return facts?.size ?? 0;
}

export async function getUploadLink(uri: string) {
  const refuse = (cause: unknown) => fail('getUploadLink', '网络有一点问题,请稍后再试~', cause, 'GET_LINK');
  const { data } = await uploadLink({ file_name: fileNameOf(uri), content_type: CONTENT_TYPE }).catch(
    (error: unknown) => {
      throw refuse(error);
    },
  );
  return data;
}

/** Only the storage is meant to read this, so nothing of the user's session goes with it. */
async function put(url: string, path: string, options: PutOptions): Promise<PutAnswer> {
  // `headers` comes after the spread, so options can't replace it.
  const answer = await fileTransfer.put(toSecureUrl(url), path, {
    ...options,
    headers: { 'Content-Type': CONTENT_TYPE },
  });
  // An answer with an error status still resolves, so it is turned into an exception here.
  // Otherwise a refused upload would count as done.
  if (answer.status >= 400) throw new HttpStatusError(answer.status);
  return answer;
}

type SingleUpload = { onProgress: (share: number) => void; signal: AbortSignal };

export async function uploadWhole(path: string, url: string, options: SingleUpload) {
  try {
    await put(url, path, options);
  } catch (error) {
    // A cancelled upload is no failure: its error passes on unchanged and is not reported.
    if (options.signal.aborted) throw error;
    throw fail('uploadWhole', '文件上传失败,请稍后再试', error);
  }
}

/** Sends the bytes from `start` up to, not including, `end`. */
export async function uploadChunk(
  path: string,
  url: string,
  partNumber: number,
  start: number,
  end: number,
): Promise<UploadedPart> {
  try {
    const { headers } = await put(url, path, { range: { start, end } });
    // Storage sends the ETag in quotes, so '"abc"' becomes 'abc'. A part without one is treated as
    // failed.
    const etag = headers.etag?.replaceAll('"', '');
    if (!etag) throw new Error('The storage gave no ETag');
    return { partNumber, etag };
  } catch (error) {
    throw fail('uploadChunk', '分片上传失败，请重试~', error);
  }
}

async function startUpload(fileName: string, fileSize: number) {
  const step = 'initMultipartUpload';
  const request = { file_name: fileName, content_type: CONTENT_TYPE, file_size: fileSize };
  const { data } = await initMultipartUpload(request).catch((error: unknown) => {
    throw fail(step, '初始化上传失败,请稍后再试~', error);
  });
  const { parts, parts_size } = data;
  // `parts_size` counts megabytes; a missing size or 0 selects the default.
  const partBytes = parts_size ? parts_size * MEGABYTE : DEFAULT_PART_BYTES;
  // The parts must cover the file, or its end would never be sent. For 50 MB in parts of 20 MB,
  // three parts reach 60 and pass, while two reach 40 and are refused. The numbers are checked
  // too, because byte offsets are calculated from them.
  const isWhole = parts.length * partBytes >= fileSize;
  if (!isWhole || !parts.every(({ part_number }) => Number.isInteger(part_number) && part_number > 0))
    throw fail(step, '初始化上传失败', 'no usable parts');
  return { ...data, partBytes };
}

type Fresh = Omit<MultipartUploadRecord, 'completedChunks' | 'parts' | 'lastUpdateTime'>;

/** What was sent under another upload, or of another file, does not belong to this one. */
function openRecord(fresh: Fresh): MultipartUploadRecord {
  const known = read(uploadRecord, parseJson(records.getString(fresh.filePath)));
  // One difference is enough to start over. Continuing therefore depends on the server giving the
  // same upload id again for the unchanged file.
  const isSame =
    known?.uploadId === fresh.uploadId &&
    known.totalChunks === fresh.totalChunks &&
    known.fileSize === fresh.fileSize &&
    known.modifiedAt === fresh.modifiedAt;
  return isSame ? known : { ...fresh, completedChunks: [], parts: [], lastUpdateTime: 0 };
}

async function validate(upload_id: string, path: string) {
  const refuse = (cause: unknown) => {
    // Deleted both when the server finds the parts invalid and when the request itself fails. If
    // kept, the next attempt would skip the parts that were just refused.
    records.delete(path);
    return fail('validateMultipartUpload', '分片上传校验失败，请重新上传视频', cause);
  };
  const { data } = await validateMultipartUpload({ upload_id }).catch((error: unknown) => {
    throw refuse(error);
  });
  if (!data.is_valid) throw refuse(data.error_message);
}

async function complete(upload_id: string, file_name: string) {
  // Unlike in `validate`, the record stays. If the server gives the same upload id next time, no
  // part is missing and the attempt goes straight on to validating and completing.
  const refuse = (cause: unknown) => fail('completeMultipartUpload', '网络有问题,上传失败', cause);
  const { data } = await completeMultipartUpload({ upload_id, file_name }).catch((error: unknown) => {
    throw refuse(error);
  });
  return data.cdn_file_path;
}

/**
 * Sends a file in parts and resolves with its address. After `signal` aborts no further part starts; those under way
 * end and are not sent again next time.
 */
export async function uploadFileWithMultipart(
  path: string,
  fileName: string,
  fileSize: number,
  onProgress: (percent: number) => void,
  signal?: AbortSignal,
) {
  const { upload_id, file_name, parts, partBytes } = await startUpload(fileName, fileSize);
  const progress = openRecord({
    uploadId: upload_id,
    filePath: path,
    fileName,
    fileSize,
    modifiedAt: (await files.stat(path))?.modifiedAt ?? 0,
    totalChunks: parts.length,
  });
  const missing = parts.filter(({ part_number }) => !progress.completedChunks.includes(part_number));

  await forEachConcurrently(missing, PARTS_AT_A_TIME, async ({ part_number, url }) => {
    // Checked as a part starts. Thrown without `fail`, so a cancellation is not reported.
    if (signal?.aborted) throw new UploadError('上传已取消', 'CANCELLED');
    if (!url) throw fail('uploadFileWithMultipart', '上传链接为空~', `part ${part_number}`);
    // Part numbers start at 1. With parts of 20 MB, part 3 of a 50 MB file starts at 40 and would
    // end at 60, so the minimum cuts it to 50.
    const end = Math.min(part_number * partBytes, fileSize);
    // `uploadChunk` has already reported the cause, so this replaces just the message and does not
    // report twice.
    const part = await uploadChunk(path, url, part_number, (part_number - 1) * partBytes, end).catch(() => {
      throw new UploadError('网络有问题,请稍后再试');
    });
    // Parts run concurrently and share `progress`. There is no `await` from here to the end of the
    // callback, so no other part can change it between the two pushes and the save.
    progress.completedChunks.push(part_number);
    progress.parts.push(part);
    records.set(path, JSON.stringify({ ...progress, lastUpdateTime: Date.now() }));
    // Counts parts from earlier attempts too: with 1 of 3 already stored, the first call gives 66.
    // It can reach 100 before the server has validated anything.
    onProgress(Math.floor((progress.completedChunks.length / parts.length) * 100));
  });

  await validate(upload_id, path);
  const address = await complete(upload_id, file_name);
  // Deleted after completion, not before, so that a failed completion can still be continued.
  records.delete(path);
  onProgress(100);
  return address;
}
