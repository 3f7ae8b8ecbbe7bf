import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { type AlbumFile, host } from './host.ts';
import { mediaPermissions } from './permissions.ts';
import { SharedObject } from './sharedObjects.ts';

type Entry = AlbumFile & { id: string; modificationTime: number };

const MEDIA_TYPES = { mp4: 'video', mov: 'video', jpg: 'image', jpeg: 'image', png: 'image', webp: 'image' } as const;
const DEFAULT_ALBUMS = { image: 'Pictures', video: 'Movies', audio: 'Music' };

const toEntry = (file: AlbumFile, index: number): Entry => ({
  ...file,
  id: `content://media/external/${file.mediaType}/media/${index + 1}`,
  modificationTime: Date.now() + index,
});
const entries = host.album.map(toEntry);

function getEntry(id: string) {
  const entry = entries.find((item) => item.id === id);
  if (!entry) throw new Error(`The album has no ${id}`);
  return entry;
}
export const getAlbumFilePath = (id: string) => getEntry(id).file;
export const readAlbum = () => entries.map(({ filename, album, file }) => ({ filename, album, file }));

/** The new entry has no size or duration, because Android reads them from the file later. */
function addFile(uri: string, albumTitle?: string) {
  const source = fileURLToPath(uri);
  const filename = path.basename(source);
  const mediaType = MEDIA_TYPES[path.extname(source).slice(1).toLowerCase() as keyof typeof MEDIA_TYPES] ?? 'audio';
  const album = albumTitle ?? DEFAULT_ALBUMS[mediaType];
  const file = path.join(host.dataDirectory, 'album', String(entries.length), filename);
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.copyFileSync(source, file);
  const entry = toEntry({ file, filename, album, mediaType }, entries.length);
  entries.push(entry);
  return new Asset(entry.id);
}

class Asset extends SharedObject {
  id: string;

  constructor(id: string) {
    super();
    this.id = id;
  }
  async getUri() {
    return pathToFileURL(getEntry(this.id).file).href;
  }
  static async create(uri: string, album?: Album) {
    return addFile(uri, album?.id);
  }
}

/** The title is also the id. */
class Album extends SharedObject {
  id: string;

  constructor(id: string) {
    super();
    this.id = id;
  }
  async getTitle() {
    return this.id;
  }
  static async getAll() {
    return [...new Set(entries.map(({ album }) => album))].map((title) => new Album(title));
  }
  static async get(title: string) {
    return entries.some(({ album }) => album === title) ? new Album(title) : null;
  }
  static async create(title: string, uris: string[]) {
    for (const uri of uris) addFile(uri, title);
    return new Album(title);
  }
}

type Field = 'mediaType' | 'modificationTime';

class Query extends SharedObject {
  #entries = [...entries];
  #offset = 0;
  #limit = Number.POSITIVE_INFINITY;

  #filter(matches: (entry: Entry) => boolean) {
    this.#entries = this.#entries.filter(matches);
    return this;
  }
  eq(field: Field, value: unknown) {
    return this.#filter((entry) => entry[field] === value);
  }
  album({ id }: Album) {
    return this.#filter(({ album }) => album === id);
  }
  orderBy({ key, ascending }: { key: Field; ascending: boolean }) {
    const direction = ascending ? 1 : -1;
    this.#entries.sort((a, b) => (a[key] < b[key] ? -direction : direction));
    return this;
  }
  offset(count: number) {
    this.#offset = count;
    return this;
  }
  limit(count: number) {
    this.#limit = count;
    return this;
  }
  async exeForMetadata() {
    const page = this.#entries.slice(this.#offset, this.#offset + this.#limit);
    return page.map(({ file, album, seconds, ...metadata }) => ({
      ...metadata,
      duration: seconds ? seconds * 1000 : null,
      isFavorite: false,
    }));
  }
}

export const ExpoMediaLibraryNext = { Asset, Album, Query, ...mediaPermissions };
