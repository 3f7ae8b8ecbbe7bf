import { useCallback, useLayoutEffect, useRef } from 'react';

/** One function for all renders, so that what hangs on it is not drawn again. It does what the newest render wants. */
export function useStableCallback<Argument>(action: (argument: Argument) => void) {
  const latest = useRef(action);
  useLayoutEffect(() => {
    latest.current = action;
  });
  return useCallback((argument: Argument) => latest.current(argument), []);
}
