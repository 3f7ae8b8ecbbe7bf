import { createCipheriv, createDecipheriv } from 'node:crypto';
import { localValues } from '../packages/platform/src/settings/localValues.ts';

const { key, iv } = localValues.payloadCipher;
const algorithm = `aes-${Buffer.byteLength(key) * 8}-cbc`;

export function encryptPayload(data: unknown) {
  const cipher = createCipheriv(algorithm, key, iv);
  return Buffer.concat([cipher.update(JSON.stringify(data), 'utf8'), cipher.final()]).toString('base64');
}

export function decryptPayload(text: string): unknown {
  const cipher = createDecipheriv(algorithm, key, iv);
  return JSON.parse(Buffer.concat([cipher.update(text, 'base64'), cipher.final()]).toString('utf8'));
}
