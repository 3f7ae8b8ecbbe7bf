import { createHmac, randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import type { ServiceData } from './database.ts';

/** Short, so that credentials also expire during an upload. */
const CREDENTIALS_VALID_MS = 10 * 60 * 1000;
const URL_VALID_MS = 60 * 60 * 1000;

const sign = (secret: string, ...values: string[]) =>
  createHmac('sha256', secret).update(values.join('\n')).digest('hex');

/**
 * Checks who may write into the storage: users with temporary credentials, or with a URL that was signed for one file.
 */
export function createStorageAccess(data: Pick<ServiceData, 'tickets' | 'uploads'>) {
  const serviceSecret = randomUUID();
  /** Derived from the id, which starts with the expiry time and the passid, so credentials needn't be stored. */
  const deriveCredentials = (id: string) => ({
    id,
    secret: sign(serviceSecret, 'secret', id),
    token: sign(serviceSecret, 'token', id),
    expiresAt: Number.parseInt(id, 10),
    passid: Number(id.split('-')[1]),
  });

  /** Returns the passid. Undefined for guests and for users who have signed out since. */
  function verifyCredentials({ method, url, headers }: FastifyRequest) {
    const [, id = '', signature] = /^HMAC (.+):(.+)$/.exec(headers.authorization ?? '') ?? [];
    const { secret, token, expiresAt, passid } = deriveCredentials(id);
    const isValid = expiresAt > Date.now() && signature === sign(secret, method, url, String(headers['x-date']), token);
    return isValid && Object.values(data.tickets).includes(passid) ? passid : undefined;
  }

  function verifySignedUrl({ method, url }: FastifyRequest) {
    const [unsignedUrl = '', signature] = url.split('&signature=');
    const query = new URLSearchParams(unsignedUrl.split('?')[1]);
    const isValid = Number(query.get('expires')) > Date.now() && signature === sign(serviceSecret, method, unsignedUrl);
    return isValid ? Number(query.get('passid')) : undefined;
  }

  return {
    issueCredentials: (passid = 0) =>
      deriveCredentials(`${Date.now() + CREDENTIALS_VALID_MS}-${passid}-${randomUUID()}`),
    /** Returns a path to which one file, or one part of it, can be uploaded without credentials. */
    signPath(passid: number, path: string, query: Record<string, string> = {}) {
      const parameters = { ...query, passid: String(passid), expires: String(Date.now() + URL_VALID_MS) };
      const unsignedUrl = `${path}?${new URLSearchParams(parameters)}`;
      return `${unsignedUrl}&signature=${sign(serviceSecret, 'PUT', unsignedUrl)}`;
    },
    /** Whether the request may write. Also saves its user, because deleting an account deletes its uploads. */
    authorizeUpload(request: FastifyRequest, key: string) {
      const passid = verifyCredentials(request) ?? verifySignedUrl(request);
      if (passid === undefined) return false;
      data.uploads[key] = passid;
      return true;
    },
  };
}

export type StorageAccess = ReturnType<typeof createStorageAccess>;
