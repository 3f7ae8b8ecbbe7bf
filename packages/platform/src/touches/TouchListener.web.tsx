import { useEffect, useEffectEvent } from 'react';
import type { TouchListenerProps } from './TouchListener.types';

const EVENTS = ['pointerdown', 'keydown', 'input', 'blur'];

/** After a touch in a frame, like the description editor, the window only gets a `blur` event. */
const isTouch = ({ type }: Event) => type !== 'blur' || document.activeElement instanceof HTMLIFrameElement;

export function TouchListener({ onTouch, children }: TouchListenerProps) {
  const reportTouch = useEffectEvent((event: Event) => isTouch(event) && onTouch());
  useEffect(() => {
    const handleEvent = (event: Event) => reportTouch(event);
    for (const name of EVENTS) window.addEventListener(name, handleEvent, { capture: true });
    return () => {
      for (const name of EVENTS) window.removeEventListener(name, handleEvent, { capture: true });
    };
  }, []);
  return children;
}
