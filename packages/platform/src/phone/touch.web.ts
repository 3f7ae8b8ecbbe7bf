// On phones a press belongs to the element that the finger has touched first. Browsers click the element that is below the
// finger when it is lifted, and the page may have changed during the press.

const CONTROLS = 'button, a, input, textarea, [tabindex]';
/** Pixels. A finger that moves further does not press. */
const MAX_MOVEMENT = 10;

let touch: { element: Element; x: number; y: number } | undefined;

const findElement = ({ target }: Event) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : undefined;

window.addEventListener(
  'pointerdown',
  (event) => {
    const element = findElement(event);
    touch = element && { element, x: event.clientX, y: event.clientY };
  },
  { capture: true },
);

window.addEventListener(
  'click',
  (event) => {
    if (!touch || !event.isTrusted) return;
    const { element, x, y } = touch;
    // Further clicks without a new touch come from a key or a label.
    touch = undefined;
    if (element === findElement(event) || Math.hypot(event.clientX - x, event.clientY - y) > MAX_MOVEMENT) return;
    event.stopImmediatePropagation();
    event.preventDefault();
    element.dispatchEvent(new MouseEvent('click', event));
  },
  { capture: true },
);

export {};
