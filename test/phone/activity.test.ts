import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openApp } from './openApp.ts';

test('the user can create a task after Android has ended the activity during another creation', async () => {
  const { phone } = await openApp();
  async function createTitles() {
    await phone.press('智能标题');
    await phone.type('雨夜归人');
    await phone.press('一键生成智能标题');
  }
  await createTitles();
  phone.reopenActivity();
  await createTitles();
  await phone.waitForText('任务ID');
  assert.deepEqual([...phone.errors], []);
});
