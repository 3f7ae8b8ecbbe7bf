import { useEffect, useRef } from 'react';

/** A ref to a signal that aborts when the component unmounts or `isOpen` becomes false. Null while closed. */
export function useAbortSignal(isOpen = true) {
  const signal = useRef<AbortSignal>(null);
  useEffect(() => {
    if (!isOpen) return;
    const controller = new AbortController();
    signal.current = controller.signal;
    return () => {
      controller.abort();
      signal.current = null;
    };
  }, [isOpen]);
  return signal;
}
