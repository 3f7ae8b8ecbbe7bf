/**
 * The app's own files. Every path may also be a `file://` URI. Functions that write create missing folders and replace
 * existing files.
 */
export type Files = {
  /** Without a slash at the end. The system may delete the files in this folder at any time. */
  cacheDirectory: string;
  /** Without a slash at the end. */
  documentDirectory: string;
  /** Undefined if there is no such file. */
  stat: (path: string) => Promise<FileInfo | undefined>;
  /** The files in a folder, unsorted. Empty if there is no such folder. `isRecursive`: includes its subfolders. */
  list: (directory: string, isRecursive?: boolean) => Promise<ListedFile[]>;
  copy: (from: string, to: string) => Promise<void>;
  move: (from: string, to: string) => Promise<void>;
  /** Deletes a file, or a folder with its content. Does nothing if there is none. */
  remove: (path: string) => Promise<void>;
  writeBase64: (path: string, base64: string) => Promise<void>;
  /** Loads the whole file into memory, so don't use it for videos. */
  readBase64: (path: string) => Promise<string>;
  /** The bytes from `start` until before `end`, or fewer if the file is shorter. */
  read: (path: string, start: number, end: number) => Promise<Uint8Array>;
  /**
   * Creates the file only once it is complete. Rejects with `HttpStatusError` if the server responds with an error, and
   * with an `AbortError` if cancelled.
   */
  download: (url: string, to: string, options?: TransferOptions) => Promise<void>;
};

export type FileInfo = {
  size: number;
  /** Milliseconds since 1970. */
  modifiedAt: number;
};

export type ListedFile = FileInfo & { path: string };

export type TransferOptions = {
  headers?: Record<string, string>;
  /** Gets the progress from 0 to 1. Not called if the total size is unknown. */
  onProgress?: (progress: number) => void;
  signal?: AbortSignal;
};
