import fs from 'node:fs';
import path from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { host, type Media } from './host.ts';
import { mediaPermissions } from './permissions.ts';
import { SharedObject } from './sharedObjects.ts';

type Entry = Media & { id: string; modificationTime: number };

const KINDS = { mp4: 'video', mov: 'video', jpg: 'image', jpeg: 'image', png: 'image', webp: 'image' } as const;
const DEFAULT_ALBUMS = { image: 'Pictures', video: 'Movies', audio: 'Music' };

const toEntry = (media: Media, place: number): Entry => ({
  ...media,
  id: `content://media/external/${media.mediaType}/media/${place + 1}`,
  modificationTime: Date.now() + place,
});
const entries = host.album.map(toEntry);

function find(id: string) {
  const entry = entries.find((known) => known.id === id);
  if (!entry) throw new Error(`The album has no ${id}`);
  return entry;
}
export const findAlbumFile = (id: string) => find(id).file;
export const readAlbum = () => entries.map(({ filename, album, file }) => ({ filename, album, file }));

/** The system knows more of a file once it has looked into it. */
function keep(uri: string, title?: string) {
  const source = fileURLToPath(uri);
  const filename = path.basename(source);
  const mediaType = KINDS[path.extname(source).slice(1).toLowerCase() as keyof typeof KINDS] ?? 'audio';
  const album = title ?? DEFAULT_ALBUMS[mediaType];
  const file = path.join(host.disk, 'album', String(entries.length), filename);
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
    return pathToFileURL(find(this.id).file).href;
  }
  static async create(uri: string, album?: Album) {
    return keep(uri, album?.id);
  }
}

/** Its id is its title here. */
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
  static async create(title: string, files: string[]) {
    for (const file of files) keep(file, title);
    return new Album(title);
  }
}

type Field = 'mediaType' | 'modificationTime';

class Query extends SharedObject {
  #found = [...entries];
  #from = 0;
  #count = Number.POSITIVE_INFINITY;

  #keep(isWanted: (entry: Entry) => boolean) {
    this.#found = this.#found.filter(isWanted);
    return this;
  }
  eq(field: Field, value: unknown) {
    return this.#keep((entry) => entry[field] === value);
  }
  album({ id }: Album) {
    return this.#keep(({ album }) => album === id);
  }
  orderBy({ key, ascending }: { key: Field; ascending: boolean }) {
    const order = ascending ? 1 : -1;
    this.#found.sort((one, other) => (one[key] < other[key] ? -order : order));
    return this;
  }
  offset(count: number) {
    this.#from = count;
    return this;
  }
  limit(count: number) {
    this.#count = count;
    return this;
  }
  async exeForMetadata() {
    return this.#found.slice(this.#from, this.#from + this.#count).map(({ file, album, seconds, ...facts }) => ({
      ...facts,
      duration: seconds ? seconds * 1000 : null,
      isFavorite: false,
    }));
  }
}

export const ExpoMediaLibraryNext = { Asset, Album, Query, ...mediaPermissions };
