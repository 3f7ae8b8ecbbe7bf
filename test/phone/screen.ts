import type { NativeView } from './native/views.ts';

export type Android = typeof import('./native/start.ts');

/** Of the phone's own time, which passes as fast as the machine can. */
const PATIENCE_MS = 20_000;
/** From seeing something to touching it. */
const HAND_MS = 600;

type IsWanted = (view: NativeView) => boolean;

const textOf = ({ props, children }: NativeView): string => String(props.text ?? children.map(textOf).join(''));
const nameOf = (view: NativeView) => String(view.props.accessibilityLabel ?? textOf(view));
const isCalled = (view: NativeView, name: string): boolean =>
  nameOf(view) === name || view.children.some((child) => isCalled(child, name));
const isEnabled = ({ props }: NativeView) => !Object(props.accessibilityState).disabled;
const isButton = ({ props }: NativeView) => props.accessibilityRole === 'button';
const isField = ({ name }: NativeView) => name.includes('TextInput');

/** What a creator does with the screen: find something and touch it. `log` is what the app has said. */
export function holdScreen({ readScreen, listBelow, passTime, send }: Android, log: readonly string[]) {
  const readTexts = () => readScreen().flatMap(({ props }) => (props.text ? [String(props.text)] : []));

  async function waitFor(what: string, isWanted: IsWanted) {
    await passTime(PATIENCE_MS, () => readScreen().some(isWanted));
    const found = readScreen().findLast(isWanted);
    if (found) return found;
    throw new Error([`${what} is not there, but: ${readTexts().join(' | ')}`, ...log.slice(-5)].join('\n'));
  }
  async function touch(what: string, isWanted: IsWanted, event: string, data?: object) {
    await waitFor(what, isWanted);
    await passTime(HAND_MS);
    send(await waitFor(what, isWanted), event, data);
  }

  return {
    readTexts,
    /** The names of all buttons in the view with that test id. */
    readButtons(testID: string) {
      const view = readScreen().findLast(({ props }) => props.testID === testID);
      return view ? listBelow(view).filter(isButton).map(nameOf) : [];
    },
    see: (text: string) => waitFor(text, ({ props }) => String(props.text).includes(text)),
    press: (name: string) =>
      touch(name, (view) => Boolean(view.props.onClick) && isEnabled(view) && isCalled(view, name), 'topClick'),
    type: (text: string) => touch('A text field', isField, 'topChange', { text, eventCount: 1 }),
  };
}
