import { useEffect, useEffectEvent } from 'react';
import type { TouchWatchProps } from './TouchWatch.types';

const SIGNS = ['pointerdown', 'keydown', 'input', 'blur'];

/** Of a touch in a frame, like the editor of descriptions, the window only hears that it loses the caret. */
const isTouch = ({ type }: Event) => type !== 'blur' || document.activeElement instanceof HTMLIFrameElement;

export function TouchWatch({ onTouch, children }: TouchWatchProps) {
  const tell = useEffectEvent((event: Event) => isTouch(event) && onTouch());
  useEffect(() => {
    const listen = (event: Event) => tell(event);
    for (const sign of SIGNS) window.addEventListener(sign, listen, { capture: true });
    return () => {
      for (const sign of SIGNS) window.removeEventListener(sign, listen, { capture: true });
    };
  }, []);
  return children;
}
