import { Buffer } from 'node:buffer';
import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { findAlbumFile } from './album.ts';
import { untimed } from './clock.ts';
import { host } from './host.ts';
import { SharedObject } from './sharedObjects.ts';

const toAddress = (file: string) => pathToFileURL(file).href;
const toFolderAddress = (folder: string) => `${toAddress(folder)}/`;
const pathOf = (uri: string) => (uri.startsWith('content://') ? findAlbumFile(uri) : fileURLToPath(uri));

type Creation = { intermediates?: boolean; overwrite?: boolean; idempotent?: boolean };
type Writing = { encoding?: 'utf8' | 'base64'; append?: boolean };

class FileSystemPath extends SharedObject {
  uri: string;

  constructor(uri: string) {
    super();
    this.uri = uri;
  }
  get path() {
    return pathOf(this.uri);
  }
  get facts() {
    return fs.statSync(this.path, { throwIfNoEntry: false });
  }
  validatePath() {}
  delete() {
    fs.rmSync(this.path, { recursive: true });
  }
  /** As if the other place were a file: the app names both ends in full. */
  #preparePlace(to: FileSystemPath, { overwrite = false }) {
    if (to.facts && !overwrite) throw new Error('Destination already exists');
    return to.path;
  }
  async copy(to: FileSystemPath, options = {}) {
    fs.copyFileSync(this.path, this.#preparePlace(to, options));
  }
  async move(to: FileSystemPath, options = {}) {
    fs.renameSync(this.path, this.#preparePlace(to, options));
    this.uri = to.uri;
  }
}

class FileSystemFile extends FileSystemPath {
  get exists() {
    return this.facts?.isFile() ?? false;
  }
  get size() {
    return this.facts?.size ?? 0;
  }
  get lastModified() {
    return this.facts ? Math.round(this.facts.mtimeMs) : null;
  }
  create({ intermediates, overwrite }: Creation = {}) {
    if (intermediates) fs.mkdirSync(path.dirname(this.path), { recursive: true });
    fs.writeFileSync(this.path, '', { flag: overwrite ? 'w' : 'wx' });
  }
  async write(content: string | Uint8Array, { encoding, append }: Writing = {}) {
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
  #opened: number;

  constructor(file: FileSystemFile, mode: string) {
    super();
    this.#opened = fs.openSync(file.path, mode === 'r' ? 'r' : 'r+');
  }
  get size() {
    return fs.fstatSync(this.#opened).size;
  }
  async readBytes(count: number) {
    const bytes = new Uint8Array(Math.max(0, Math.min(count, this.size - this.offset)));
    this.offset += fs.readSync(this.#opened, bytes, 0, bytes.length, this.offset);
    return bytes;
  }
  async writeBytes(bytes: Uint8Array) {
    this.offset += fs.writeSync(this.#opened, bytes, 0, bytes.length, this.offset);
  }
  close() {
    fs.closeSync(this.#opened);
  }
}

class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return this.facts?.isDirectory() ?? false;
  }
  create({ intermediates, idempotent }: Creation = {}) {
    if (!(idempotent && this.exists)) fs.mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    return fs.readdirSync(this.path, { withFileTypes: true }).map((entry) => {
      const isDirectory = entry.isDirectory();
      const full = path.join(this.path, entry.name);
      return { isDirectory, uri: isDirectory ? toFolderAddress(full) : toAddress(full) };
    });
  }
}

type Upload = { httpMethod: string; headers?: Record<string, string> };

class FileSystemUploadTask extends SharedObject {
  async start(url: string, file: FileSystemFile, { httpMethod, headers }: Upload) {
    const body = fs.readFileSync(file.path);
    const answer = await untimed(host.request(url, { method: httpMethod, headers, body }));
    if (!answer) throw new Error('Unable to upload a file: no line');
    this.emit('progress', { bytesSent: body.length, totalBytes: body.length });
    const { status } = answer;
    return { status, headers: Object.fromEntries(answer.headers), body: Buffer.from(answer.body).toString() };
  }
  cancel() {}
}

class FileSystemDownloadTask extends SharedObject {
  async start(url: string, to: FileSystemFile, options?: { headers?: Record<string, string> }) {
    const answer = await untimed(host.request(url, { headers: options?.headers }));
    if (!answer) throw new Error('Unable to download a file: no line');
    if (answer.status >= 300) throw new Error(`Unable to download a file: HTTP ${answer.status}`);
    fs.writeFileSync(to.path, answer.body);
    this.emit('progress', { bytesWritten: answer.body.length, totalBytes: answer.body.length });
    return to.uri;
  }
  cancel() {}
}

const openFolder = (name: string) => {
  const folder = path.join(host.disk, name);
  fs.mkdirSync(folder, { recursive: true });
  return toFolderAddress(folder);
};

export const FileSystem = {
  documentDirectory: openFolder('files'),
  cacheDirectory: openFolder('cache'),
  bundleDirectory: 'asset://',
  info(uri: string) {
    const facts = fs.statSync(pathOf(uri), { throwIfNoEntry: false });
    return { exists: Boolean(facts), isDirectory: facts?.isDirectory() ?? null };
  },
  ...{ FileSystemFile, FileSystemFileHandle, FileSystemDirectory, FileSystemUploadTask, FileSystemDownloadTask },
};
