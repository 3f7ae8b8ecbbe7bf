import type { FileFacts } from '../files/files.types';
import { openKeyValue } from '../keyValue/keyValue';

/** What is needed to go on with an upload after a break. */
export type UploadRecord = FileFacts & {
  key: string;
  uploadId: string;
  /** Of the parts that the storage has, by their numbers. */
  checksums: Record<number, string>;
};

const ENTRY = 'uploads';
/** More were hardly left behind by anybody who still wants them. */
const KEPT = 20;

const store = openKeyValue('objectStorage');

const read = (): UploadRecord[] => JSON.parse(store.getString(ENTRY) ?? '[]');
const readOthers = (key: string) => read().filter((record) => record.key !== key);
const write = (records: UploadRecord[]) => store.set(ENTRY, JSON.stringify(records.slice(0, KEPT)));

export const uploadRecords = {
  /** A file that was changed since has nothing to go on with. */
  find: (key: string, { size, modifiedAt }: FileFacts) =>
    read().find((record) => record.key === key && record.size === size && record.modifiedAt === modifiedAt),
  save: (record: UploadRecord) => write([record, ...readOthers(record.key)]),
  remove: (key: string) => write(readOthers(key)),
};
