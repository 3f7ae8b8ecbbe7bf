import { useEffectEvent, useLayoutEffect, useRef } from 'react';

const MAX_LENGTH = 50_000;

/**
 * Synchronizes a text field with `value`. Reported texts return as `value`, late if the user types fast. `showText` is
 * called only for texts that the field has not reported.
 */
export function useSyncedText(value: string, onChange: (text: string) => void, showText: (text: string) => void) {
  const currentText = useRef('');
  const reported = useRef(new Set<string>());
  const syncValue = useEffectEvent((text: string) => {
    if (text !== currentText.current && reported.current.has(text)) return;
    reported.current.clear();
    if (text === currentText.current) return;
    currentText.current = text;
    showText(text);
  });
  useLayoutEffect(() => syncValue(value), [value]);

  return {
    currentText,
    report(text: string) {
      currentText.current = text.slice(0, MAX_LENGTH);
      reported.current.add(currentText.current);
      onChange(currentText.current);
    },
  };
}
