import { getStringAsync } from 'expo-clipboard';
import { showToast } from '../core/toast';
import { useStableCallback } from '../core/utils/useStableCallback';

export type PasteOptions = {
  onPaste: (text: string) => void;
  /** The toast if the clipboard can't be read. */
  failure?: string;
  emptyHint?: string;
};

/** Returns a function that reads a text from the clipboard. */
export function usePaste({ onPaste, failure = '读取剪贴板失败，请重试', emptyHint = '剪贴板为空' }: PasteOptions) {
  // Calls the latest `onPaste`, as the user may type while the system asks for access to the clipboard.
  const handleText = useStableCallback((text: string) => (text.trim() ? onPaste(text) : showToast(emptyHint)));
  return () => getStringAsync().then(handleText, () => showToast(failure));
}
