import { useEffect, useRef } from 'react';

/** Ends, as an aborted signal, when the component goes or what it shows is closed. Null while closed. */
export function useAbortSignal(isOpen = true) {
  const visit = useRef<AbortSignal>(null);
  useEffect(() => {
    if (!isOpen) return;
    const controller = new AbortController();
    visit.current = controller.signal;
    return () => {
      controller.abort();
      visit.current = null;
    };
  }, [isOpen]);
  return visit;
}
