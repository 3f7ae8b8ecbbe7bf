const encodeNumbers = (bytes: 2 | 4, values: number[]) => {
  const encoded = Buffer.alloc(bytes * values.length);
  for (const [index, value] of values.entries()) encoded.writeUIntBE(value, index * bytes, bytes);
  return encoded;
};
const uint16 = (...values: number[]) => encodeNumbers(2, values);
const uint32 = (...values: number[]) => encodeNumbers(4, values);
const latin1 = (value: string) => Buffer.from(value, 'latin1');

const box = (type: string, ...content: Buffer[]) => {
  const bytes = Buffer.concat([uint32(0), latin1(type), ...content]);
  bytes.writeUInt32BE(bytes.length);
  return bytes;
};

/** Returns the content of the first box of a type. */
function findBox(file: Buffer, type: string) {
  const typeOffset = file.indexOf(type, 0, 'latin1');
  return file.subarray(typeOffset + 4, typeOffset - 4 + file.readUInt32BE(typeOffset - 4));
}

const FIXED_POINT_ONE = 0x10000;
const IDENTITY_MATRIX = uint32(FIXED_POINT_ONE, 0, 0, 0, FIXED_POINT_ONE, 0, 0, 0, 0x40000000);
const PIXELS_PER_INCH = 72 * FIXED_POINT_ONE;
const UNDETERMINED_LANGUAGE = 0x55c4;
const ONE_REFERENCE = uint32(0, 1);

type VideoFormat = {
  width: number;
  height: number;
  framesPerSecond: number;
};

/** Creates a silent MP4 file from AVIF images. They contain AV1 frames already, so nothing has to be encoded again. */
export function createMp4(frames: Buffer[], { width, height, framesPerSecond }: VideoFormat) {
  const frameData = frames.map((frame) => findBox(frame, 'mdat'));
  const fileType = box('ftyp', latin1('isom'), uint32(0), latin1('isomav01mp42'));
  const count = frames.length;
  const codec = box('av1C', findBox(frames[0] ?? Buffer.alloc(0), 'av1C'));
  const visualFields = [
    uint16(width, height),
    uint32(PIXELS_PER_INCH, PIXELS_PER_INCH, 0),
    uint16(1),
    Buffer.alloc(32),
  ];
  const sampleTable = box(
    'stbl',
    box(
      'stsd',
      uint32(0, 1),
      box('av01', uint32(0), uint16(0, 1), Buffer.alloc(16), ...visualFields, uint16(24, 0xffff), codec),
    ),
    box('stts', uint32(0, 1, count, 1)),
    box('stsc', uint32(0, 1, 1, count, 1)),
    box('stsz', uint32(0, 0, count, ...frameData.map(({ length }) => length))),
    box('stco', uint32(0, 1, fileType.length + 8)),
  );
  const media = box(
    'mdia',
    box('mdhd', uint32(0, 0, 0, framesPerSecond, count), uint16(UNDETERMINED_LANGUAGE, 0)),
    box('hdlr', uint32(0, 0), latin1('vide'), Buffer.alloc(13)),
    box(
      'minf',
      box('vmhd', uint32(1, 0, 0)),
      box('dinf', box('dref', ONE_REFERENCE, box('url ', uint32(1)))),
      sampleTable,
    ),
  );
  const size = uint32(width * FIXED_POINT_ONE, height * FIXED_POINT_ONE);
  const track = box('trak', box('tkhd', uint32(3, 0, 0, 1, 0, count, 0, 0, 0, 0), IDENTITY_MATRIX, size), media);
  const timing = [uint32(0, 0, 0, framesPerSecond, count, FIXED_POINT_ONE), uint16(0x100, 0), uint32(0, 0)];
  return Buffer.concat([
    fileType,
    box('mdat', ...frameData),
    box('moov', box('mvhd', ...timing, IDENTITY_MATRIX, Buffer.alloc(24), uint32(2)), track),
  ]);
}
