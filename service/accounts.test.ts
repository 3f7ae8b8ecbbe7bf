import { existsSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { deleteAccount, endLogins, findOrCreateUser } from './accounts';
import { type Memory, openMemory } from './world';

let memory: Memory;
beforeEach(async () => {
  memory = await openMemory();
});
afterEach(() => memory.close());

const addressOf = (file: string) => `http://127.0.0.1:8787/resources/upload/${file}.jpg`;

/** Signs somebody up who has one of everything. All of them use one and the same photo too. */
function settle(phone: string) {
  const user = findOrCreateUser(memory, phone);
  const { passid } = user;
  const { world } = memory;
  const [task_id, name, url] = [phone, '小梧', addressOf(phone)];
  const request = { resource_urls: [url, addressOf('shared')] };
  const task = { task_id, passid, task_type: 192, name, category_id: 1, extra: JSON.stringify(request), request };
  world.tasks.push({ ...task, submittedAt: 0, outcome: 'success', list_source: 0 });
  world.digitalHumans.push({ id: passid, passid, name, avatar: url, task_id });
  world.voices.push({ id: passid, passid, name, url, duration: 5, created_at: 0 });
  world.storyboards.push({ task_id, passid, text: '雨停了。', submittedAt: 0, isUsable: true });
  world.tickets[`ticket of ${phone}`] = passid;
  // Nothing was ever made of it.
  world.uploads[`resources/upload/${phone}-spare.jpg`] = passid;
  world.smsCodes[phone] = '123456';
  world.smsLimits[phone] = { sentAt: 0, mistakes: 1 };
  world.favoriteTemplates[passid] = [218];
  return user;
}

it('a deleted account takes along everything of its own, and nothing else', async () => {
  const folder = path.join(memory.mediaDirectory, 'resources/upload');
  const names = ['13911111111', '13911111111-spare', 'shared', '13922222222', '13922222222-spare'];
  const files = names.map((name) => path.join(folder, `${name}.jpg`));
  await mkdir(folder, { recursive: true });
  for (const file of files) await writeFile(file, '');
  settle('13911111111');
  const before = structuredClone(memory.world);

  const leaving = settle('13922222222');
  await deleteAccount(memory, leaving);
  expect(memory.world).toEqual({ ...before, lastPassid: leaving.passid });
  expect(files.map((file) => existsSync(file))).toEqual([true, true, true, false, false]);
});

it('nobody gets the number of somebody who has left', async () => {
  const left = findOrCreateUser(memory, '13911111111');
  await deleteAccount(memory, left);
  expect(findOrCreateUser(memory, '13922222222').passid).toBeGreaterThan(left.passid);
});

it.each([
  ['a new login', undefined, ['other']],
  ['a renewed one, whose calls may be under way', 'second', ['second', 'other']],
])('%s ends the older ones of that user', (_case, renewed, left) => {
  memory.world.tickets = { first: 7, second: 7, other: 8 };
  endLogins(memory.world, 7, renewed);
  expect(Object.keys(memory.world.tickets)).toEqual(left);
});
