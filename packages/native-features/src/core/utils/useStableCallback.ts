import { useCallback, useLayoutEffect, useRef } from 'react';

/** Returns the same function on every render. It calls the `action` of the latest render. */
export function useStableCallback<Argument>(action: (argument: Argument) => void) {
  const latest = useRef(action);
  useLayoutEffect(() => {
    latest.current = action;
  });
  return useCallback((argument: Argument) => latest.current(argument), []);
}
