/**
 * On a phone a press counts for what the finger came down on. A browser presses what lies there when the finger leaves,
 * and that may just have slid there.
 */

const CONTROLS = 'button, a, input, textarea, [tabindex]';
/** Whoever moves further does not press. */
const LONGEST_MOVE = 10;

let touch: { pressed: Element; x: number; y: number } | undefined;

const findPressed = ({ target }: Event) =>
  target instanceof Element ? (target.closest(CONTROLS) ?? target) : undefined;

window.addEventListener(
  'pointerdown',
  (event) => {
    const pressed = findPressed(event);
    touch = pressed && { pressed, x: event.clientX, y: event.clientY };
  },
  { capture: true },
);

window.addEventListener(
  'click',
  (event) => {
    if (!touch || !event.isTrusted) return;
    const { pressed, x, y } = touch;
    // What follows without another touch comes from a key or a label.
    touch = undefined;
    if (pressed === findPressed(event) || Math.hypot(event.clientX - x, event.clientY - y) > LONGEST_MOVE) return;
    event.stopImmediatePropagation();
    event.preventDefault();
    pressed.dispatchEvent(new MouseEvent('click', event));
  },
  { capture: true },
);

export {};
