import { setStringAsync } from 'expo-clipboard';
import { showToast } from '../core/toast';

/** Copies a text to the clipboard, and shows a toast. */
export async function copyText(text = '', message = '复制成功') {
  if (!text) return showToast('没有可复制的内容');
  try {
    await setStringAsync(text);
    showToast(message);
  } catch {
    showToast('复制失败，请重试');
  }
}
