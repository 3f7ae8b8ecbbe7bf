import { getStringAsync } from 'expo-clipboard';
import { showToast } from '../core/toast';
import { useStableCallback } from '../core/utils/useStableCallback';

export type PasteOptions = {
  onPaste: (text: string) => void;
  /** What is said when the clipboard can't be read, and when nothing is in it. */
  failure?: string;
  emptyHint?: string;
};

/** What a button does that takes a text from the clipboard. */
export function usePaste({ onPaste, failure = '读取剪贴板失败，请重试', emptyHint = '剪贴板为空' }: PasteOptions) {
  // The user may type on while the phone asks whether the app may read it.
  const take = useStableCallback((text: string) => (text.trim() ? onPaste(text) : showToast(emptyHint)));
  return () => getStringAsync().then(take, () => showToast(failure));
}
