import { existsSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { deleteAccount, findOrCreateUser, revokeTickets } from './accounts';
import { type Memory, openMemory } from './world';

let memory: Memory;
beforeEach(async () => {
  memory = await openMemory();
});
afterEach(() => memory.close());

const getFileUrl = (file: string) => `http://127.0.0.1:8787/resources/upload/${file}.jpg`;

/** Creates a user with one item of each kind. All these users share one photo. */
function createUserWithItems(phone: string) {
  const user = findOrCreateUser(memory, phone);
  const { passid } = user;
  const { world } = memory;
  const [task_id, name, url] = [phone, '小梧', getFileUrl(phone)];
  const request = { resource_urls: [url, getFileUrl('shared')] };
  const task = { task_id, passid, task_type: 192, name, category_id: 1, extra: JSON.stringify(request), request };
  world.tasks.push({ ...task, submittedAt: 0, outcome: 'success', list_source: 0 });
  world.digitalHumans.push({ id: passid, passid, name, avatar: url, task_id });
  world.voices.push({ id: passid, passid, name, url, duration: 5, created_at: 0 });
  world.storyboards.push({ task_id, passid, text: '雨停了。', submittedAt: 0, isUsable: true });
  world.tickets[`ticket of ${phone}`] = passid;
  // An upload that no task uses.
  world.uploads[`resources/upload/${phone}-spare.jpg`] = passid;
  world.smsCodes[phone] = '123456';
  world.smsLimits[phone] = { sentAt: 0, mistakes: 1 };
  world.favoriteTemplates[passid] = [218];
  return user;
}

it('deletes the data and files of one user only', async () => {
  const folder = path.join(memory.mediaDirectory, 'resources/upload');
  const names = ['13911111111', '13911111111-spare', 'shared', '13922222222', '13922222222-spare'];
  const files = names.map((name) => path.join(folder, `${name}.jpg`));
  await mkdir(folder, { recursive: true });
  for (const file of files) await writeFile(file, '');
  createUserWithItems('13911111111');
  const before = structuredClone(memory.world);

  const deletedUser = createUserWithItems('13922222222');
  await deleteAccount(memory, deletedUser);
  expect(memory.world).toEqual({ ...before, lastPassid: deletedUser.passid });
  expect(files.map((file) => existsSync(file))).toEqual([true, true, true, false, false]);
});

it('does not reuse the passid of a deleted account', async () => {
  const deletedUser = findOrCreateUser(memory, '13911111111');
  await deleteAccount(memory, deletedUser);
  expect(findOrCreateUser(memory, '13922222222').passid).toBeGreaterThan(deletedUser.passid);
});

it.each([
  ['all tickets of the user', undefined, ['other']],
  ['all tickets except the one that is renewed', 'second', ['second', 'other']],
])('revokes %s', (_case, exceptTicket, remaining) => {
  memory.world.tickets = { first: 7, second: 7, other: 8 };
  revokeTickets(memory.world, 7, exceptTicket);
  expect(Object.keys(memory.world.tickets)).toEqual(remaining);
});
