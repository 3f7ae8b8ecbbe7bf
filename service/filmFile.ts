const toNumbers = (bytes: 2 | 4, values: number[]) => {
  const written = Buffer.alloc(bytes * values.length);
  for (const [index, value] of values.entries()) written.writeUIntBE(value, index * bytes, bytes);
  return written;
};
const shorts = (...values: number[]) => toNumbers(2, values);
const longs = (...values: number[]) => toNumbers(4, values);
const text = (value: string) => Buffer.from(value, 'latin1');

const box = (type: string, ...content: Buffer[]) => {
  const whole = Buffer.concat([longs(0), text(type), ...content]);
  whole.writeUInt32BE(whole.length);
  return whole;
};

/** The content of the first box of that type. */
function findBox(file: Buffer, type: string) {
  const at = file.indexOf(type, 0, 'latin1');
  return file.subarray(at + 4, at - 4 + file.readUInt32BE(at - 4));
}

const ONE = 0x10000;
const UPRIGHT = longs(ONE, 0, 0, 0, ONE, 0, 0, 0, 0x40000000);
const DOTS_AN_INCH = 72 * ONE;
const UNDETERMINED_LANGUAGE = 0x55c4;
const OWN_DATA = longs(0, 1);

type Film = {
  width: number;
  height: number;
  /** Frames a second. */
  rate: number;
};

/**
 * Makes a silent MP4 film of AVIF pictures. These are single frames of a film already, so they only need another
 * wrapping.
 */
export function packFilm(frames: Buffer[], { width, height, rate }: Film) {
  const pictures = frames.map((frame) => findBox(frame, 'mdat'));
  const head = box('ftyp', text('isom'), longs(0), text('isomav01mp42'));
  const count = frames.length;
  const codec = box('av1C', findBox(frames[0] ?? Buffer.alloc(0), 'av1C'));
  const look = [shorts(width, height), longs(DOTS_AN_INCH, DOTS_AN_INCH, 0), shorts(1), Buffer.alloc(32)];
  const table = box(
    'stbl',
    box('stsd', longs(0, 1), box('av01', longs(0), shorts(0, 1), Buffer.alloc(16), ...look, shorts(24, 0xffff), codec)),
    box('stts', longs(0, 1, count, 1)),
    box('stsc', longs(0, 1, 1, count, 1)),
    box('stsz', longs(0, 0, count, ...pictures.map(({ length }) => length))),
    box('stco', longs(0, 1, head.length + 8)),
  );
  const media = box(
    'mdia',
    box('mdhd', longs(0, 0, 0, rate, count), shorts(UNDETERMINED_LANGUAGE, 0)),
    box('hdlr', longs(0, 0), text('vide'), Buffer.alloc(13)),
    box('minf', box('vmhd', longs(1, 0, 0)), box('dinf', box('dref', OWN_DATA, box('url ', longs(1)))), table),
  );
  const size = longs(width * ONE, height * ONE);
  const track = box('trak', box('tkhd', longs(3, 0, 0, 1, 0, count, 0, 0, 0, 0), UPRIGHT, size), media);
  const timing = [longs(0, 0, 0, rate, count, ONE), shorts(0x100, 0), longs(0, 0)];
  return Buffer.concat([
    head,
    box('mdat', ...pictures),
    box('moov', box('mvhd', ...timing, UPRIGHT, Buffer.alloc(24), longs(2)), track),
  ]);
}
