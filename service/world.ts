import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

export type User = {
  passid: number;
  uid: string;
  phone: string;
  nickname: string;
  avatar: string;
  invite_code: string;
  show_referral_code_fill: number;
  is_first_login: number;
  is_pop_rating: number;
};

/** What the service remembers. Plain data, so that it can be written to a file. */
export type World = {
  users: User[];
  /** Ticket → passid. */
  tickets: Record<string, number>;
  /** Phone number → the code it was last sent. */
  smsCodes: Record<string, string>;
};

const emptyWorld = (): World => ({ users: [], tickets: {}, smsCodes: {} });

export type Memory = {
  world: World;
  /** Where uploaded and finished media lie. */
  mediaDirectory: string;
  save: () => void;
};

/** Without a directory the memory is fresh and ends with the process. */
export async function openMemory(directory?: string): Promise<Memory> {
  const home = directory ?? mkdtempSync(path.join(tmpdir(), 'local-service-'));
  const file = path.join(home, 'world.json');
  const mediaDirectory = path.join(home, 'media');
  await mkdir(mediaDirectory, { recursive: true });

  const world = directory ? readWorld(file) : emptyWorld();
  return { world, mediaDirectory, save: () => directory && writeFileSync(file, JSON.stringify(world)) };
}

function readWorld(file: string): World {
  try {
    return { ...emptyWorld(), ...JSON.parse(readFileSync(file, 'utf8')) };
  } catch {
    return emptyWorld();
  }
}
