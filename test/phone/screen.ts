import type { NativeView } from './native/views.ts';

export type Android = typeof import('./native/start.ts');

/** Milliseconds of the phone's own clock, which runs as fast as the machine can. */
const TIMEOUT_MS = 20_000;
/** How long the user needs to press a view that has just appeared. */
const REACTION_MS = 600;

type Matches = (view: NativeView) => boolean;

const getText = ({ props, children }: NativeView): string => String(props.text ?? children.map(getText).join(''));
const getName = (view: NativeView) => String(view.props.accessibilityLabel ?? getText(view));
const hasName = (view: NativeView, name: string): boolean =>
  getName(view) === name || view.children.some((child) => hasName(child, name));
const isEnabled = ({ props }: NativeView) => !Object(props.accessibilityState).disabled;
const isButton = ({ props }: NativeView) => props.accessibilityRole === 'button';
const isTextField = ({ name }: NativeView) => name.includes('TextInput');

/** `log`: the app's console output, for error messages. */
export function createScreenActions(android: Android, log: readonly string[]) {
  const { advanceClock, getDescendants, getVisibleViews, sendViewEvent } = android;
  const readTexts = () => getVisibleViews().flatMap(({ props }) => (props.text ? [String(props.text)] : []));

  async function waitForView(description: string, matches: Matches) {
    await advanceClock(TIMEOUT_MS, () => getVisibleViews().some(matches));
    const view = getVisibleViews().findLast(matches);
    if (view) return view;
    throw new Error(
      [`The screen shows no ${description}, but: ${readTexts().join(' | ')}`, ...log.slice(-5)].join('\n'),
    );
  }
  async function fireEvent(description: string, matches: Matches, event: string, data?: object) {
    await waitForView(description, matches);
    await advanceClock(REACTION_MS);
    sendViewEvent(await waitForView(description, matches), event, data);
  }

  return {
    readTexts,
    /** The names of all buttons in the view with this test id. */
    readButtons(testID: string) {
      const view = getVisibleViews().findLast(({ props }) => props.testID === testID);
      return view ? getDescendants(view).filter(isButton).map(getName) : [];
    },
    waitForText: (text: string) => waitForView(text, ({ props }) => String(props.text).includes(text)),
    press: (name: string) =>
      fireEvent(name, (view) => Boolean(view.props.onClick) && isEnabled(view) && hasName(view, name), 'topClick'),
    type: (text: string) => fireEvent('text field', isTextField, 'topChange', { text, eventCount: 1 }),
  };
}
