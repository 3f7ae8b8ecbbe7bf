import { Buffer } from 'node:buffer';
import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { getAlbumFilePath } from './album.ts';
import { withClockStopped } from './clock.ts';
import { host } from './host.ts';
import { SharedObject } from './sharedObjects.ts';

const toUri = (file: string) => pathToFileURL(file).href;
const toDirectoryUri = (directory: string) => `${toUri(directory)}/`;
const toPath = (uri: string) => (uri.startsWith('content://') ? getAlbumFilePath(uri) : fileURLToPath(uri));

type CreateOptions = { intermediates?: boolean; overwrite?: boolean; idempotent?: boolean };
type WriteOptions = { encoding?: 'utf8' | 'base64'; append?: boolean };

class FileSystemPath extends SharedObject {
  uri: string;

  constructor(uri: string) {
    super();
    this.uri = uri;
  }
  get path() {
    return toPath(this.uri);
  }
  get stats() {
    return fs.statSync(this.path, { throwIfNoEntry: false });
  }
  validatePath() {}
  delete() {
    fs.rmSync(this.path, { recursive: true });
  }
  /** Supports only complete target paths. On a phone the target can also be an existing directory. */
  #getTargetPath(to: FileSystemPath, { overwrite = false }) {
    if (to.stats && !overwrite) throw new Error('Destination already exists');
    return to.path;
  }
  async copy(to: FileSystemPath, options = {}) {
    fs.copyFileSync(this.path, this.#getTargetPath(to, options));
  }
  async move(to: FileSystemPath, options = {}) {
    fs.renameSync(this.path, this.#getTargetPath(to, options));
    this.uri = to.uri;
  }
}

class FileSystemFile extends FileSystemPath {
  get exists() {
    return this.stats?.isFile() ?? false;
  }
  get size() {
    return this.stats?.size ?? 0;
  }
  get lastModified() {
    return this.stats ? Math.round(this.stats.mtimeMs) : null;
  }
  create({ intermediates, overwrite }: CreateOptions = {}) {
    if (intermediates) fs.mkdirSync(path.dirname(this.path), { recursive: true });
    fs.writeFileSync(this.path, '', { flag: overwrite ? 'w' : 'wx' });
  }
  async write(content: string | Uint8Array, { encoding, append }: WriteOptions = {}) {
    fs.writeFileSync(this.path, typeof content === 'string' ? Buffer.from(content, encoding) : content, {
      flag: append ? 'a' : 'w',
    });
  }
  async base64() {
    return fs.readFileSync(this.path, 'base64');
  }
  open(mode = 'rw') {
    return new FileSystemFileHandle(this, mode);
  }
}

class FileSystemFileHandle extends SharedObject {
  offset = 0;
  #descriptor: number;

  constructor(file: FileSystemFile, mode: string) {
    super();
    this.#descriptor = fs.openSync(file.path, mode === 'r' ? 'r' : 'r+');
  }
  get size() {
    return fs.fstatSync(this.#descriptor).size;
  }
  async readBytes(length: number) {
    const bytes = new Uint8Array(Math.max(0, Math.min(length, this.size - this.offset)));
    this.offset += fs.readSync(this.#descriptor, bytes, 0, bytes.length, this.offset);
    return bytes;
  }
  async writeBytes(bytes: Uint8Array) {
    this.offset += fs.writeSync(this.#descriptor, bytes, 0, bytes.length, this.offset);
  }
  close() {
    fs.closeSync(this.#descriptor);
  }
}

class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return this.stats?.isDirectory() ?? false;
  }
  create({ intermediates, idempotent }: CreateOptions = {}) {
    if (!(idempotent && this.exists)) fs.mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    return fs.readdirSync(this.path, { withFileTypes: true }).map((entry) => {
      const isDirectory = entry.isDirectory();
      const entryPath = path.join(this.path, entry.name);
      return { isDirectory, uri: isDirectory ? toDirectoryUri(entryPath) : toUri(entryPath) };
    });
  }
}

type UploadOptions = { httpMethod: string; headers?: Record<string, string> };

class FileSystemUploadTask extends SharedObject {
  async start(url: string, file: FileSystemFile, { httpMethod, headers }: UploadOptions) {
    const body = fs.readFileSync(file.path);
    const response = await withClockStopped(host.request(url, { method: httpMethod, headers, body }));
    if (!response) throw new Error('Unable to upload a file: offline');
    this.emit('progress', { bytesSent: body.length, totalBytes: body.length });
    const { status } = response;
    return { status, headers: Object.fromEntries(response.headers), body: Buffer.from(response.body).toString() };
  }
  cancel() {}
}

class FileSystemDownloadTask extends SharedObject {
  async start(url: string, to: FileSystemFile, options?: { headers?: Record<string, string> }) {
    const response = await withClockStopped(host.request(url, { headers: options?.headers }));
    if (!response) throw new Error('Unable to download a file: offline');
    if (response.status >= 300) throw new Error(`Unable to download a file: HTTP ${response.status}`);
    fs.writeFileSync(to.path, response.body);
    this.emit('progress', { bytesWritten: response.body.length, totalBytes: response.body.length });
    return to.uri;
  }
  cancel() {}
}

function createDirectory(name: string) {
  const directory = path.join(host.dataDirectory, name);
  fs.mkdirSync(directory, { recursive: true });
  return toDirectoryUri(directory);
}

export const FileSystem = {
  documentDirectory: createDirectory('files'),
  cacheDirectory: createDirectory('cache'),
  bundleDirectory: 'asset://',
  info(uri: string) {
    const stats = fs.statSync(toPath(uri), { throwIfNoEntry: false });
    return { exists: Boolean(stats), isDirectory: stats?.isDirectory() ?? null };
  },
  FileSystemFile,
  FileSystemFileHandle,
  FileSystemDirectory,
  FileSystemUploadTask,
  FileSystemDownloadTask,
};
