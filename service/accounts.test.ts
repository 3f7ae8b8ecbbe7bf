import { existsSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { deleteAccount, findOrCreateUser, revokeTickets } from './accounts';
import { type Database, openDatabase } from './database';

let database: Database;
beforeEach(async () => {
  database = await openDatabase();
});
afterEach(() => database.close());

const getFileUrl = (file: string) => `http://127.0.0.1:8787/resources/upload/${file}.jpg`;

/** Creates a user with one item of each kind. All these users share one photo. */
function createUserWithItems(phone: string) {
  const user = findOrCreateUser(database, phone);
  const { passid } = user;
  const { data } = database;
  const [task_id, name, url] = [phone, '小梧', getFileUrl(phone)];
  const request = { resource_urls: [url, getFileUrl('shared')] };
  const task = { task_id, passid, task_type: 192, name, category_id: 1, extra: JSON.stringify(request), request };
  data.tasks.push({ ...task, submittedAt: 0, outcome: 'success', list_source: 0 });
  data.digitalHumans.push({ id: passid, passid, name, avatar: url, task_id });
  data.voices.push({ id: passid, passid, name, url, duration: 5, created_at: 0 });
  data.storyboards.push({ task_id, passid, text: '雨停了。', submittedAt: 0, isUsable: true });
  data.tickets[`ticket of ${phone}`] = passid;
  // An upload that no task uses.
  data.uploads[`resources/upload/${phone}-spare.jpg`] = passid;
  data.smsCodes[phone] = '123456';
  data.smsLimits[phone] = { sentAt: 0, mistakes: 1 };
  data.favoriteTemplates[passid] = [218];
  return user;
}

it('deletes the data and files of one user only', async () => {
  const folder = path.join(database.mediaDirectory, 'resources/upload');
  const names = ['13911111111', '13911111111-spare', 'shared', '13922222222', '13922222222-spare'];
  const files = names.map((name) => path.join(folder, `${name}.jpg`));
  await mkdir(folder, { recursive: true });
  for (const file of files) await writeFile(file, '');
  createUserWithItems('13911111111');
  const before = structuredClone(database.data);

  const deletedUser = createUserWithItems('13922222222');
  await deleteAccount(database, deletedUser);
  expect(database.data).toEqual({ ...before, lastPassid: deletedUser.passid });
  expect(files.map((file) => existsSync(file))).toEqual([true, true, true, false, false]);
});

it('does not reuse the passid of a deleted account', async () => {
  const deletedUser = findOrCreateUser(database, '13911111111');
  await deleteAccount(database, deletedUser);
  expect(findOrCreateUser(database, '13922222222').passid).toBeGreaterThan(deletedUser.passid);
});

it.each([
  ['all tickets of the user', undefined, ['other']],
  ['all tickets except the one that is renewed', 'second', ['second', 'other']],
])('revokes %s', (_case, exceptTicket, remaining) => {
  database.data.tickets = { first: 7, second: 7, other: 8 };
  revokeTickets(database.data, 7, exceptTicket);
  expect(Object.keys(database.data.tickets)).toEqual(remaining);
});
