import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { sign } from '../packages/platform/src/objectStorage/signature.ts';

const VALID_MS = 60 * 60 * 1000;

type Issued = { id: string; secret: string; token: string; expiresAt: number };

/** Decides who may write into the storage: holders of temporary credentials, or of an address signed for one file. */
export function createStorageAccess() {
  const ownSecret = randomUUID();
  const issued = new Map<string, Issued>();

  function hasCredentials({ method, url, headers }: FastifyRequest) {
    const [, id = '', signature] = /^HMAC (.+):(.+)$/.exec(headers.authorization ?? '') ?? [];
    const known = issued.get(id);
    if (!known || known.expiresAt < Date.now()) return false;
    return signature === sign(known.secret, method, url, String(headers['x-date']), known.token);
  }

  function hasSignedAddress({ method, url }: FastifyRequest) {
    const [address = '', signature] = url.split('&signature=');
    const expires = Number(new URLSearchParams(address.split('?')[1]).get('expires'));
    return expires > Date.now() && signature === sign(ownSecret, method, address);
  }

  return {
    issueCredentials() {
      const [id, secret, token] = [randomUUID(), randomUUID(), randomUUID()];
      const credentials = { id, secret, token, expiresAt: Date.now() + VALID_MS };
      issued.set(id, credentials);
      return credentials;
    },
    /** The path under which anybody may send one file, or one part of it. */
    signPath(path: string, query: Record<string, string> = {}) {
      const address = `${path}?${new URLSearchParams({ ...query, expires: String(Date.now() + VALID_MS) })}`;
      return `${address}&signature=${sign(ownSecret, 'PUT', address)}`;
    },
    mayWrite: (request: FastifyRequest) => hasCredentials(request) || hasSignedAddress(request),
  };
}

export type StorageAccess = ReturnType<typeof createStorageAccess>;
