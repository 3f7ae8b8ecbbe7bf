import { crc32 } from 'node:zlib';

type ZipEntry = { name: string; content: Buffer };

const VERSION = 20;
/** Marks the names as UTF-8. */
const FLAGS = 0x800;
/** 1980-01-01, the earliest date that the format supports. */
const DATE = 0x21;

const encodeFields = (...fields: [value: number, bytes: 2 | 4][]) =>
  Buffer.concat(
    fields.map(([value, bytes]) => {
      const field = Buffer.alloc(bytes);
      field.writeUIntLE(value, 0, bytes);
      return field;
    }),
  );

/** Doesn't compress the files, as images would hardly get smaller. */
export function createZip(entries: ZipEntry[]) {
  const files: Buffer[] = [];
  const directoryEntries: Buffer[] = [];
  let offset = 0;
  for (const { name, content } of entries) {
    const encodedName = Buffer.from(name);
    const metadata = Buffer.concat([
      encodeFields([VERSION, 2], [FLAGS, 2], [0, 2], [0, 2], [DATE, 2], [crc32(content), 4]),
      encodeFields([content.length, 4], [content.length, 4], [encodedName.length, 2], [0, 2]),
    ]);
    const file = Buffer.concat([encodeFields([0x04034b50, 4]), metadata, encodedName, content]);
    files.push(file);
    directoryEntries.push(
      encodeFields([0x02014b50, 4], [VERSION, 2]),
      metadata,
      encodeFields([0, 2], [0, 2], [0, 2], [0, 4], [offset, 4]),
      encodedName,
    );
    offset += file.length;
  }
  const centralDirectory = Buffer.concat(directoryEntries);
  const endRecord = encodeFields([0x06054b50, 4], [0, 4], [entries.length, 2], [entries.length, 2]);
  return Buffer.concat([
    ...files,
    centralDirectory,
    endRecord,
    encodeFields([centralDirectory.length, 4], [offset, 4], [0, 2]),
  ]);
}
