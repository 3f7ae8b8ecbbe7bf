import { crc32 } from 'node:zlib';

type ZipEntry = { name: string; content: Buffer };

const VERSION = 20;
/** Names are written in UTF-8. */
const FLAGS = 0x800;
/** The first day that the format knows. */
const DATE = 0x21;

const toFields = (...fields: [value: number, bytes: 2 | 4][]) =>
  Buffer.concat(
    fields.map(([value, bytes]) => {
      const field = Buffer.alloc(bytes);
      field.writeUIntLE(value, 0, bytes);
      return field;
    }),
  );

/** Packs files as they are: pictures would hardly get smaller. */
export function packZip(entries: ZipEntry[]) {
  const files: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const { name, content } of entries) {
    const title = Buffer.from(name);
    const facts = Buffer.concat([
      toFields([VERSION, 2], [FLAGS, 2], [0, 2], [0, 2], [DATE, 2], [crc32(content), 4]),
      toFields([content.length, 4], [content.length, 4], [title.length, 2], [0, 2]),
    ]);
    const file = Buffer.concat([toFields([0x04034b50, 4]), facts, title, content]);
    files.push(file);
    directory.push(
      toFields([0x02014b50, 4], [VERSION, 2]),
      facts,
      toFields([0, 2], [0, 2], [0, 2], [0, 4], [offset, 4]),
      title,
    );
    offset += file.length;
  }
  const list = Buffer.concat(directory);
  const end = toFields([0x06054b50, 4], [0, 4], [entries.length, 2], [entries.length, 2]);
  return Buffer.concat([...files, list, end, toFields([list.length, 4], [offset, 4], [0, 2])]);
}
