import { expect, test, waitForStart } from './fixtures';
import { signIn } from './signIn';

/** Elements without a label, with a state that their role does not support, or outside their group. */
const FAULTS = [
  'img:not([alt])',
  'button:not([aria-label], :has([dir="auto"]))',
  'button button',
  '[aria-selected]:not([role="tab"])',
  '[aria-checked]:not([role="radio"], [role="checkbox"], [role="switch"])',
  '[role="tablist"]:not(:has([role="tab"]))',
  '[role="tablist"] button',
  '[role="tab"]:not([role="tablist"] *)',
  '[role="radio"]:not([role="radiogroup"] *)',
];

const PAGES = [
  '/',
  '/template',
  '/mine',
  '/portfolio',
  '/hight-mix',
  '/ai-shop?clipType=225',
  '/ai-story',
  '/ai-comic',
  '/config?clipType=193',
  '/aiRoll',
  '/imageText',
  '/template-detail?templateId=217&templateTitle=同款',
];

test('the pages are accessible to screen readers', async ({ page, service }) => {
  await signIn(page, service.url);
  for (const path of PAGES) {
    await page.goto(path, { waitUntil: 'networkidle' });
    await waitForStart(page);
    await expect
      .poll(() => page.evaluate((faults) => document.querySelector(faults)?.outerHTML, FAULTS.join()), path)
      .toBe(undefined);
  }
});
