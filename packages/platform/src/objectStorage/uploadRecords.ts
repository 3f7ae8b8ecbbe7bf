import type { FileFacts } from '../files/files.types';
import { openKeyValue } from '../keyValue/keyValue';

type KeyedFile = FileFacts & { key: string };

/** What is needed to go on with an upload after a break. */
export type UploadRecord = KeyedFile & {
  uploadId: string;
  /** Of the parts that the storage has, by their numbers. */
  checksums: Record<number, string>;
};

/** A file that is up: who asks for it again need not wait for it again. */
export type StoredFile = KeyedFile & { checksum: string };

/** More were hardly left behind by anybody who still wants them. */
const KEPT = 20;

const store = openKeyValue('objectStorage');

function openRecords<Kind extends KeyedFile>(entry: string) {
  /** What can't be read is forgotten: the file is sent from its start. */
  function read(): Kind[] {
    try {
      return JSON.parse(store.getString(entry) ?? '[]').filter(Boolean);
    } catch {
      return [];
    }
  }
  const readOthers = (key: string) => read().filter((record) => record.key !== key);
  const write = (records: Kind[]) => store.set(entry, JSON.stringify(records.slice(0, KEPT)));
  return {
    /** A file that was changed since is another one. */
    find: (key: string, { size, modifiedAt }: FileFacts) =>
      read().find((record) => record.key === key && record.size === size && record.modifiedAt === modifiedAt),
    save: (record: Kind) => write([record, ...readOthers(record.key)]),
    remove: (key: string) => write(readOthers(key)),
  };
}

export const uploadRecords = openRecords<UploadRecord>('uploads');
export const storedFiles = openRecords<StoredFile>('stored');

/** For whoever wants nothing left on the phone. */
export const forgetUploads = () => store.clearAll();
