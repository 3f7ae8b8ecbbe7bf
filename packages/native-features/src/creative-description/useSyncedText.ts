import { useEffectEvent, useLayoutEffect, useRef } from 'react';

const LONGEST_TEXT = 50_000;

/**
 * Keeps a field and the text that its host holds in step. What the field reports comes back as the host's text, while
 * someone types fast with letters behind: only a text that was never reported is shown anew.
 */
export function useSyncedText(value: string, onChange: (text: string) => void, showAnew: (text: string) => void) {
  const shown = useRef('');
  const underway = useRef(new Set<string>());
  const takeIn = useEffectEvent((text: string) => {
    if (text !== shown.current && underway.current.has(text)) return;
    underway.current.clear();
    if (text === shown.current) return;
    shown.current = text;
    showAnew(text);
  });
  useLayoutEffect(() => takeIn(value), [value]);

  return {
    shown,
    report(text: string) {
      shown.current = text.slice(0, LONGEST_TEXT);
      underway.current.add(shown.current);
      onChange(shown.current);
    },
  };
}
