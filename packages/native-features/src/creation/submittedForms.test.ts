import { userInfoInit, useUserStore } from '../account/userStore';
import type { PageRoute } from '../core/navigation/openPage';
import { clearStoresOf, storage } from '../core/storage/keyValueStores';
import {
  prepareRetry,
  readSubmittedForm,
  readTaskSummary,
  removeFormsOfSucceeded,
  saveSubmittedForm,
} from './submittedForms';

const ME = 7;
const signIn = (passid: number) => useUserStore.setState({ userInfo: { ...userInfoInit, passid } });
beforeEach(() => signIn(ME));

const photo = { id: '1', uri: 'https://cdn/a.jpg', file_type: 'image' };
const page: PageRoute = { pathname: '/(shop)/ai-shop', params: { clipType: '225' } };
const keep = (parts: object, ...taskIds: string[]) => saveSubmittedForm(taskIds, ME, { page, parts: { ...parts } });

it.each([
  [
    'texts by their labels, and files',
    JSON.stringify({ isAiTemplate: true, 创意描述: '雨后', files: [photo] }),
    { texts: { 创意描述: '雨后' }, files: [photo] },
  ],
  [
    'no file of the phone, nor what is none',
    JSON.stringify({ files: [{ ...photo, uri: 'file:///private.jpg' }, null, { ...photo, file_type: 'text' }] }),
    { texts: {}, files: [] },
  ],
  ['nothing', undefined, { texts: {}, files: [] }],
  ['no record', 'null', { texts: {}, files: [] }],
])('reads what the service tells: %s', (_case, extra, expected) => {
  expect(readTaskSummary({ extra })).toEqual(expected);
});

it('keeps a form for each task that was made of it', () => {
  keep({ count: 2 }, 'one', 'other');
  for (let count = 0; count < 200; count += 1) keep({ count }, `text ${count}`);
  expect(readSubmittedForm('other')).toEqual({ page, parts: { count: 2 }, isOneOfSeveral: true });
  expect(readSubmittedForm('text 0')).toEqual({ page, parts: { count: 0 }, isOneOfSeveral: false });
});

const succeed = (...taskIds: string[]) =>
  removeFormsOfSucceeded(taskIds.map((task_id) => ({ task_id, task_status: 3 })));
const novel = '雨'.repeat(900_000);

it.each([
  ['the oldest', () => {}, ['second', 'third']],
  ['one whose works have all succeeded', () => succeed('second', 'twin'), ['first', 'third']],
  ['none that a work may still need', () => succeed('twin'), ['second', 'third']],
  [
    'none whose work has failed',
    () => removeFormsOfSucceeded([{ task_id: 'second', task_status: 4 }]),
    ['second', 'third'],
  ],
  ['that of a deleted account', () => clearStoresOf(ME), ['third']],
])('where there is no room for three forms it forgets %s', (_case, happen, kept) => {
  clearStoresOf(ME);
  keep({ novel }, 'first');
  keep({ novel }, 'second', 'twin');
  happen();
  keep({ novel }, 'third');
  expect(['first', 'second', 'third'].filter(readSubmittedForm)).toEqual(kept);
});

it.each([
  ['a picked photo', { id: '1', uri: 'https://cdn/a.jpg', localUri: 'file:///a.jpg', originUri: 'ph://1' }],
  ['the copy of a video', { id: '1', uri: 'content://1', videoUrl: 'https://cdn/a.jpg' }],
])('names %s by where it was uploaded', (_case, file) => {
  const stays = { id: '1', uri: 'https://cdn/a.jpg', originUri: '' };
  keep({ file, files: [{ uri: 'file:///b.jpg' }, file], unsent: { uri: 'file:///b.jpg' } }, '1');
  expect(readSubmittedForm('1')?.parts).toEqual({ file: stays, files: [stays] });
});

it.each([
  ['somebody else', () => signIn(8)],
  ['other code', () => storage(`formerTasks ${ME}`).set('code', 'older')],
])('gives no form to %s', (_case, change) => {
  keep({}, '1');
  change();
  expect(readSubmittedForm('1')).toBeUndefined();
});

it('leads back to the form, or else notes what the service tells', () => {
  keep({}, '1');
  expect(prepareRetry({ task_id: '1' })).toEqual({ ...page, params: { clipType: '225', formerTask: '1' } });
  expect(prepareRetry({ task_id: '2', extra: '{"texts":"从前"}' })).toBeUndefined();
  expect(readSubmittedForm('2')).toEqual({ told: { texts: { texts: '从前' }, files: [] }, isOneOfSeveral: true });
});
