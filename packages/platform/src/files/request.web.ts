import { abortable } from './abortable';
import type { TransferOptions } from './files.types';

type Request = TransferOptions & {
  method: 'GET' | 'PUT';
  url: string;
  body?: Blob;
  /** Called whenever bytes were transferred, also while their total is unknown. */
  onMove?: () => void;
};

/** Sends or fetches a file. The browser keeps both on disk, so memory does not grow with them. */
export function request({
  method,
  url,
  body,
  headers = {},
  onProgress,
  onMove,
  signal,
}: Request): Promise<XMLHttpRequest> {
  const exchange = new XMLHttpRequest();
  const transfer = () =>
    new Promise<XMLHttpRequest>((resolve, reject) => {
      exchange.open(method, url);
      exchange.responseType = 'blob';
      for (const [name, value] of Object.entries(headers)) exchange.setRequestHeader(name, value);
      const watched = body ? exchange.upload : exchange;
      watched.onprogress = ({ loaded, total, lengthComputable }) => {
        onMove?.();
        if (lengthComputable && total > 0) onProgress?.(loaded / total);
      };
      exchange.onload = () => resolve(exchange);
      exchange.onerror = () => reject(new Error('Network request failed'));
      exchange.send(body);
    });
  const abort = () => exchange.abort();
  signal?.addEventListener('abort', abort);
  return abortable(transfer, signal).finally(() => signal?.removeEventListener('abort', abort));
}
