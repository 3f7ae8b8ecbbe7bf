import { globSync } from 'node:fs';
import path from 'node:path';
import { renderRouter, screen } from 'expo-router/testing-library';

const ROUTES = path.join(__dirname, '../routes');

// Layouts, the catch-all and the link hook are no pages.
const pages = globSync('**/*.tsx', { cwd: ROUTES })
  .map((file) => `/${file.replace(/\.tsx$/, '').replace(/\/?index$/, '')}`)
  .filter((route) => !/_layout|\[\.\.\.|\+/.test(route));

// Through the phone's own files: a fault that only phones have would hide behind the browser's.
test.each(pages)('%s opens', async (route) => {
  await renderRouter('./routes', { initialUrl: route });
  expect(screen.toJSON()).toBeTruthy();
});
