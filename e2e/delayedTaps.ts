import { expect, type Locator, type Page } from '@playwright/test';

/** Between two presses on the same button. The app ignores further presses for up to 800 ms. */
const BUTTON_PAUSE_MS = 900;
/** Between two taps at the same position, which the app could take for a double tap. */
const POSITION_PAUSE_MS = 550;
const FINGER_SIZE = 45;
/** Browsers ignore a tap on an element that has just scrolled. */
const SCROLL_PAUSE_MS = 100;
/** The longest time that a page or sheet takes to close. */
const MAX_CLOSING_MS = 5000;
const DOUBLE_TAP_SECONDS = 0.12;

let isInstalled = false;
const presses: { page: Page; button: string; pressedAt: number; x: number; y: number }[] = [];

/** While a page or sheet closes and another one opens, both can contain the button. */
async function retryUntilUnique(press: () => Promise<void>) {
  const deadline = Date.now() + MAX_CLOSING_MS;
  for (;;) {
    try {
      return await press();
    } catch (error) {
      if (Date.now() > deadline || !String(error).includes('strict mode violation')) throw error;
    }
  }
}

/**
 * Changes `tap` and `click` of all locators: they wait until the element has stopped scrolling, and until the app accepts
 * another press on the same button or at the same position.
 */
export function delayRepeatedTaps(locatorPrototype: Locator) {
  if (isInstalled) return;
  isInstalled = true;
  for (const method of ['tap', 'click'] as const) {
    const press = locatorPrototype[method];
    const pressWithDelay = async function (this: Locator, options: Parameters<typeof press>[0]) {
      const page = this.page();
      const getPosition = async () => {
        const { x = 0, y = 0, width = 0, height = 0 } = (await this.boundingBox(options)) ?? {};
        return { x: x + (options?.position?.x ?? width / 2), y: y + (options?.position?.y ?? height / 2) };
      };
      const initialPosition = await getPosition();
      await press.call(this, { ...options, trial: true });
      let position = await getPosition();
      if (initialPosition.x !== position.x || initialPosition.y !== position.y) {
        await page.waitForTimeout(SCROLL_PAUSE_MS);
        // Playwright scrolls a covered button to another position for a moment.
        position = await getPosition();
      }
      const button = String(this);
      const isNear = ({ x, y }: typeof position) => Math.hypot(x - position.x, y - position.y) < FINGER_SIZE;
      const previousPresses = presses.filter((previous) => previous.page === page);
      const acceptedFrom = Math.max(
        (previousPresses.findLast((previous) => previous.button === button)?.pressedAt ?? 0) + BUTTON_PAUSE_MS,
        (previousPresses.findLast(isNear)?.pressedAt ?? 0) + POSITION_PAUSE_MS,
      );
      if (acceptedFrom > Date.now()) await page.waitForTimeout(acceptedFrom - Date.now());
      await press.call(this, options);
      presses.push({ page, button, pressedAt: Date.now(), ...position });
    };
    locatorPrototype[method] = function (this: Locator, options) {
      return retryUntilUnique(() => pressWithDelay.call(this, options));
    };
  }
}

/**
 * Taps twice at the same position. The second tap waits until `next` is there, but its timestamp makes it a double tap
 * for the app, even on a slow machine.
 */
export async function doubleTap(button: Locator, next: Locator) {
  const page = button.page();
  await button.tap({ trial: true });
  const { x: left, y: top, width, height } = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Above the middle, as the buttons at the bottom of two pages overlap only partly.
  const point = { x: left + width / 2, y: top + height / 3 };
  const buttonElement = await button.elementHandle();
  const isNextAtPoint = () =>
    next.evaluate(
      (element, [previous, { x, y }]) => element !== previous && element.contains(document.elementFromPoint(x, y)),
      [buttonElement, point] as const,
    );

  const browser = await page.context().newCDPSession(page);
  const tap = async (timestamp: number) => {
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point], timestamp });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const start = Date.now() / 1000;
  await tap(start);
  await expect.poll(isNextAtPoint, { intervals: [20] }).toBe(true);
  await tap(start + DOUBLE_TAP_SECONDS);
}
