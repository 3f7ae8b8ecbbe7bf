import type { TransferOptions } from '../files/files.types';

export type FileTransfer = {
  /**
   * Uploads a file in a PUT request with only the given headers. Resolves for every HTTP status. Rejects if there is no
   * response, if the file is shorter than `range.end`, and with an `AbortError` if cancelled.
   */
  put: (url: string, path: string, options?: PutOptions) => Promise<PutResponse>;
};

/** `range`: only sends the bytes from `start` until before `end`. */
export type PutOptions = TransferOptions & { range?: { start: number; end: number } };

export type PutResponse = {
  status: number;
  /** The names are in lower case. */
  headers: Record<string, string>;
  body: string;
};
