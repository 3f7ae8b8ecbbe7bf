/**
 * The app's own files. Every address may be a "file://" address or a plain path, and what one function gives back
 * can be passed to any other. Folders are made when something is written into them; a file in the way is replaced.
 */
export type Files = {
  /** Plain path without a slash at its end. The system may empty this folder at any time. */
  cacheDirectory: string;
  /** Plain path without a slash at its end. */
  documentDirectory: string;
  /** Undefined when there is no such file. */
  stat: (address: string) => Promise<FileFacts | undefined>;
  /** The files directly in a folder, in no order; none when there is no such folder. `isDeep`: its folders' files too. */
  list: (directory: string, isDeep?: boolean) => Promise<ListedFile[]>;
  copy: (from: string, to: string) => Promise<void>;
  move: (from: string, to: string) => Promise<void>;
  /** Removes a file, or a folder with all that is in it. A missing one is no failure. */
  remove: (address: string) => Promise<void>;
  writeBase64: (address: string, base64: string) => Promise<void>;
  /** Holds the whole file in memory: for pictures, not for videos. */
  readBase64: (address: string) => Promise<string>;
  /** The bytes from `start` up to, not including, `end`; fewer when the file ends before. */
  read: (address: string, start: number, end: number) => Promise<Uint8Array>;
  /**
   * Fetches a web address into a file, which is there only once it is complete. Rejects with `HttpStatusError`
   * when the server refuses, and with an `AbortError` when cancelled.
   */
  download: (url: string, to: string, options?: TransferOptions) => Promise<void>;
};

export type FileFacts = {
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
};

export type ListedFile = FileFacts & { path: string };

export type TransferOptions = {
  headers?: Record<string, string>;
  /** Receives the share that is done, from 0 to 1. Not called while the length is unknown. */
  onProgress?: (share: number) => void;
  signal?: AbortSignal;
};
