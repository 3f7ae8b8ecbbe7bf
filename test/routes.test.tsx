import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { type Href, router } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { isPageBuilt, rememberPages } from 'native-features/src/core/builtPages';

// Nobody answers: a page must open with what it has.
jest.mock('axios', () => {
  const axios = jest.requireActual('axios');
  axios.defaults.adapter = () => new Promise(() => {});
  return axios;
});

const ROUTES = path.join(__dirname, '../routes');

// Layouts, the catch-all and the link hook are no pages.
const pages = globSync('**/*.tsx', { cwd: ROUTES })
  .map((file) => `/${file.replace(/\.tsx$/, '').replace(/\/?index$/, '')}`)
  .filter((route) => !/_layout|\[\.\.\.|\+/.test(route));

// Pages tell the log what they were not given.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

// Through the phone's own files: a fault that only phones have would hide behind the browser's.
test.each(pages)('%s opens', async (route) => {
  await renderRouter('./routes', { initialUrl: '/' });
  await act(async () => router.push(route as Href));
  expect(screen.toJSON()).toBeTruthy();
  expect(screen.queryByText('页面出错了')).toBeNull();
});

test('every address in the code leads to a page', () => {
  rememberPages(pages.map((route) => route.slice(1)));
  const sources = globSync(['packages/native-features/src/**/*.{ts,tsx}', 'shell/**/*.{ts,tsx}'], {
    exclude: ['**/*.test.*'],
  });
  const addresses = sources.flatMap(
    (file) => readFileSync(file, 'utf8').match(/(?<=')\/\(\w+\)\/[\w/-]+(?=')|(?<=pathname: ')[^']+/g) ?? [],
  );
  expect(addresses.length).toBeGreaterThan(100);
  const isPage = (address: string) => isPageBuilt(address.replace(/\/index$/, ''));
  // The first is a developer's trial of an unknown address. No page makes a video of an edited rolling tweet yet.
  expect(addresses.filter((address) => !isPage(address)).sort()).toEqual(['/(demos)/demo', '/aiRollVideo']);
});
