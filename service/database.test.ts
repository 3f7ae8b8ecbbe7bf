import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { openDatabase, type Task } from './database';

const directory = mkdtempSync(path.join(tmpdir(), 'database-'));
afterAll(() => rmSync(directory, { recursive: true }));

const createTask = (name: string): Task => ({
  task_id: name,
  passid: 7,
  task_type: 13,
  name,
  category_id: 1,
  extra: '',
  request: {},
  submittedAt: 0,
  outcome: 'success',
  list_source: 0,
});

it('saves changes that are made during a write', async () => {
  const { data, save, close } = await openDatabase(directory);
  // Some programs also treat U+2028 and U+2029 as line ends.
  data.tasks = Array.from({ length: 3000 }, (_, index) => createTask(`雨\u2028巷\u2029\r\n${index}`));
  for (let change = 0; change < 20; change += 1) {
    data.tickets[`ticket ${change}`] = 7;
    save();
    await wait(1);
  }
  await close();
  expect((await openDatabase(directory)).data).toEqual(data);
});
