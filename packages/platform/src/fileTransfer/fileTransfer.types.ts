import type { TransferOptions } from '../files/files.types';

export type FileTransfer = {
  /**
   * Sends a file, or its bytes from `start` up to, not including, `end`, as the body of a PUT. Only the given
   * headers are sent. Resolves with whatever the server answers, refusals included; rejects when there is no
   * answer, when the file is shorter than `end`, and with an `AbortError` when cancelled.
   */
  put: (url: string, address: string, options?: PutOptions) => Promise<PutAnswer>;
};

export type PutOptions = TransferOptions & { range?: { start: number; end: number } };

export type PutAnswer = {
  status: number;
  /** By their names in lower case. */
  headers: Record<string, string>;
  body: string;
};
