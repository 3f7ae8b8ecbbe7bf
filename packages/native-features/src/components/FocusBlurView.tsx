import { useFocusEffect } from 'expo-router';
import { type ReactNode, useCallback, useState } from 'react';

type FocusBlurViewProps = { onFocus?: () => void; onBlur?: () => void; children?: ReactNode };

/** Tells when its screen comes to the front and when it is covered or left. It keeps the first handlers. */
export function FocusBlurView({ onFocus, onBlur, children }: FocusBlurViewProps) {
  const [handlers] = useState({ onFocus, onBlur });
  useFocusEffect(
    useCallback(() => {
      handlers.onFocus?.();
      return () => handlers.onBlur?.();
    }, [handlers]),
  );
  return children;
}
