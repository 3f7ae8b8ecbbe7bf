// biome-ignore-all lint/style/noNonNullAssertion: the loops keep every index inside its list, and a check for each byte would cost more than the sum

/** CRC-64 of ECMA-182, by which object storages describe what they received. */
const POLYNOMIAL = 0xc96c5795d7870f42n;
/** The first bit stands for the highest power, so these are x⁰ and x⁸. */
const ONE = 1n << 63n;
const ONE_BYTE = 1n << 55n;

const shiftBit = (rest: bigint) => (rest & 1n ? (rest >> 1n) ^ POLYNOMIAL : rest >> 1n);
const lowHalf = (value: bigint) => Number(value & 0xffffffffn) | 0;
const highHalf = (value: bigint) => Number(value >> 32n) | 0;

// Table n holds what becomes of a byte when n others follow it, so that eight bytes can be taken at once. The halves
// lie apart, as engines are quick with 32 bits only.
const tables = Array.from({ length: 8 }, () => ({ low: new Int32Array(256), high: new Int32Array(256) }));
for (let byte = 0; byte < 256; byte += 1) {
  let rest = BigInt(byte);
  for (const { low, high } of tables) {
    for (let bit = 0; bit < 8; bit += 1) rest = shiftBit(rest);
    low[byte] = lowHalf(rest);
    high[byte] = highHalf(rest);
  }
}
const [l0, l1, l2, l3, l4, l5, l6, l7] = tables.map(({ low }) => low);
const [h0, h1, h2, h3, h4, h5, h6, h7] = tables.map(({ high }) => high);

/** The checksum of `bytes`; with the checksum of what stands before them, that of both together. */
export function crc64(bytes: Uint8Array, before = 0n): bigint {
  let low = ~lowHalf(before);
  let high = ~highHalf(before);
  const takeByte = (byte: number) => {
    const index = (low ^ byte) & 255;
    low = ((low >>> 8) | (high << 24)) ^ l0![index]!;
    high = (high >>> 8) ^ h0![index]!;
  };

  const unaligned = Math.min(-bytes.byteOffset & 3, bytes.length);
  const words = new Int32Array(bytes.buffer, bytes.byteOffset + unaligned, ((bytes.length - unaligned) >> 3) * 2);
  for (let at = 0; at < unaligned; at += 1) takeByte(bytes[at]!);
  for (let at = 0; at < words.length; at += 2) {
    const a = low ^ words[at]!;
    const b = high ^ words[at + 1]!;
    const a0 = a & 255;
    const a1 = (a >>> 8) & 255;
    const a2 = (a >>> 16) & 255;
    const a3 = a >>> 24;
    const b0 = b & 255;
    const b1 = (b >>> 8) & 255;
    const b2 = (b >>> 16) & 255;
    const b3 = b >>> 24;
    low = l7![a0]! ^ l6![a1]! ^ l5![a2]! ^ l4![a3]! ^ l3![b0]! ^ l2![b1]! ^ l1![b2]! ^ l0![b3]!;
    high = h7![a0]! ^ h6![a1]! ^ h5![a2]! ^ h4![a3]! ^ h3![b0]! ^ h2![b1]! ^ h1![b2]! ^ h0![b3]!;
  }
  for (let at = unaligned + words.byteLength; at < bytes.length; at += 1) takeByte(bytes[at]!);
  return (BigInt(~high >>> 0) << 32n) | BigInt(~low >>> 0);
}

function multiply(one: bigint, other: bigint) {
  let product = 0n;
  let factor = other;
  for (let bit = ONE; bit; bit >>= 1n) {
    if (one & bit) product ^= factor;
    factor = shiftBit(factor);
  }
  return product;
}

const shifts = new Map<number, bigint>();

/** What a checksum is multiplied by when that many bytes follow. The parts of a file share one length. */
function shiftOf(bytes: number) {
  const known = shifts.get(bytes);
  if (known) return known;
  let shift = ONE;
  let power = ONE_BYTE;
  for (let rest = bytes; rest > 0; rest = Math.floor(rest / 2)) {
    if (rest % 2) shift = multiply(shift, power);
    power = multiply(power, power);
  }
  shifts.set(bytes, shift);
  return shift;
}

/** The checksum of two pieces together, from their own ones. */
export const joinCrc64 = (first: bigint, second: bigint, secondBytes: number) =>
  multiply(first, shiftOf(secondBytes)) ^ second;

/** As it stands in headers and records. */
export const toCrcText = (checksum: bigint) => checksum.toString(16).padStart(16, '0');
export const fromCrcText = (text: string) => BigInt(`0x${text}`);
