import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { sign } from '../packages/platform/src/objectStorage/signature.ts';

const VALID_MS = 60 * 60 * 1000;

/** Decides who may write into the storage: holders of temporary credentials, or of an address signed for one file. */
export function createStorageAccess() {
  const ownSecret = randomUUID();
  /** They follow from their id, which begins with the time of their end. So none has to be remembered. */
  const credentialsOf = (id: string) => ({
    id,
    secret: sign(ownSecret, 'secret', id),
    token: sign(ownSecret, 'token', id),
    expiresAt: Number.parseInt(id, 10),
  });

  function hasCredentials({ method, url, headers }: FastifyRequest) {
    const [, id = '', signature] = /^HMAC (.+):(.+)$/.exec(headers.authorization ?? '') ?? [];
    const { secret, token, expiresAt } = credentialsOf(id);
    return expiresAt > Date.now() && signature === sign(secret, method, url, String(headers['x-date']), token);
  }

  function hasSignedAddress({ method, url }: FastifyRequest) {
    const [address = '', signature] = url.split('&signature=');
    const expires = Number(new URLSearchParams(address.split('?')[1]).get('expires'));
    return expires > Date.now() && signature === sign(ownSecret, method, address);
  }

  return {
    issueCredentials: () => credentialsOf(`${Date.now() + VALID_MS}-${randomUUID()}`),
    /** The path under which anybody may send one file, or one part of it. */
    signPath(path: string, query: Record<string, string> = {}) {
      const address = `${path}?${new URLSearchParams({ ...query, expires: String(Date.now() + VALID_MS) })}`;
      return `${address}&signature=${sign(ownSecret, 'PUT', address)}`;
    },
    mayWrite: (request: FastifyRequest) => hasCredentials(request) || hasSignedAddress(request),
  };
}

export type StorageAccess = ReturnType<typeof createStorageAccess>;
