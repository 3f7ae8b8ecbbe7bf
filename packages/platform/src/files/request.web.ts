import { abortable } from './abortable';
import type { TransferOptions } from './files.types';

type Request = TransferOptions & {
  method: 'GET' | 'PUT';
  url: string;
  body?: Blob;
  /** Called whenever bytes are transferred, even if the total size is unknown. */
  onActivity?: () => void;
};

/** Uploads or downloads a file. The browser holds its content on disk, so large files don't fill the memory. */
export function request({
  method,
  url,
  body,
  headers = {},
  onProgress,
  onActivity,
  signal,
}: Request): Promise<XMLHttpRequest> {
  const xhr = new XMLHttpRequest();
  const transfer = () =>
    new Promise<XMLHttpRequest>((resolve, reject) => {
      xhr.open(method, url);
      xhr.responseType = 'blob';
      for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
      const progressTarget = body ? xhr.upload : xhr;
      progressTarget.onprogress = ({ loaded, total, lengthComputable }) => {
        onActivity?.();
        if (lengthComputable && total > 0) onProgress?.(loaded / total);
      };
      xhr.onload = () => resolve(xhr);
      xhr.onerror = () => reject(new Error('Network request failed'));
      xhr.send(body);
    });
  const abort = () => xhr.abort();
  signal?.addEventListener('abort', abort);
  return abortable(transfer, signal).finally(() => signal?.removeEventListener('abort', abort));
}
