import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { sign } from '../packages/platform/src/objectStorage/signature.ts';
import type { World } from './world.ts';

const VALID_MS = 60 * 60 * 1000;

/** Decides who may write into the storage: holders of temporary credentials, or of an address signed for one file. */
export function createStorageAccess(world: Pick<World, 'tickets' | 'uploads'>) {
  const ownSecret = randomUUID();
  /** They follow from their id, which begins with the time of their end and their user. So none has to be remembered. */
  const credentialsOf = (id: string) => ({
    id,
    secret: sign(ownSecret, 'secret', id),
    token: sign(ownSecret, 'token', id),
    expiresAt: Number.parseInt(id, 10),
    passid: Number(id.split('-')[1]),
  });

  /** Guests have none that the storage takes, and neither has whoever has signed out: the app asks for new ones. */
  function readCredentials({ method, url, headers }: FastifyRequest) {
    const [, id = '', signature] = /^HMAC (.+):(.+)$/.exec(headers.authorization ?? '') ?? [];
    const { secret, token, expiresAt, passid } = credentialsOf(id);
    const isValid = expiresAt > Date.now() && signature === sign(secret, method, url, String(headers['x-date']), token);
    return isValid && Object.values(world.tickets).includes(passid) ? passid : undefined;
  }

  function readSignedAddress({ method, url }: FastifyRequest) {
    const [address = '', signature] = url.split('&signature=');
    const query = new URLSearchParams(address.split('?')[1]);
    const isValid = Number(query.get('expires')) > Date.now() && signature === sign(ownSecret, method, address);
    return isValid ? Number(query.get('passid')) : undefined;
  }

  return {
    issueCredentials: (passid = 0) => credentialsOf(`${Date.now() + VALID_MS}-${passid}-${randomUUID()}`),
    /** The path under which that user, or whoever they give it to, may send one file, or one part of it. */
    signPath(passid: number, path: string, query: Record<string, string> = {}) {
      const facts = { ...query, passid: String(passid), expires: String(Date.now() + VALID_MS) };
      const address = `${path}?${new URLSearchParams(facts)}`;
      return `${address}&signature=${sign(ownSecret, 'PUT', address)}`;
    },
    /** Whether the request may write there. What somebody sends goes when they delete their account. */
    admit(request: FastifyRequest, key: string) {
      const passid = readCredentials(request) ?? readSignedAddress(request);
      if (passid === undefined) return false;
      world.uploads[key] = passid;
      return true;
    },
  };
}

export type StorageAccess = ReturnType<typeof createStorageAccess>;
