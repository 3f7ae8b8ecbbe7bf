import { globSync } from 'node:fs';
import path from 'node:path';
import { router } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';

// Nobody answers: a page must open with what it has.
beforeEach(() => jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise(() => {})));

const ROUTES = path.join(__dirname, '../routes');

// Layouts, the catch-all and the link hook are no pages.
const pages = globSync('**/*.tsx', { cwd: ROUTES })
  .map((file) => `/${file.replace(/\.tsx$/, '').replace(/\/?index$/, '')}` as const)
  .filter((route) => !/_layout|\[\.\.\.|\+/.test(route));

// Pages tell the log what they were not given.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

// Through the phone's own files: a fault that only phones have would hide behind the browser's.
test.each(pages)('%s opens', async (route) => {
  await renderRouter('./routes', { initialUrl: '/' });
  await act(async () => router.push(route));
  expect(screen.toJSON()).toBeTruthy();
  expect(screen.queryByText('页面出错了')).toBeNull();
});
