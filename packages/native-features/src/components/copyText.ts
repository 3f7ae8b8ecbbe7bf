import { setStringAsync } from 'expo-clipboard';
import { showToast } from '../core/toast';

/** Puts a text into the clipboard and tells the user. */
export const copyText = (text: string, message = '复制成功') =>
  setStringAsync(text).then(
    () => showToast(message),
    () => showToast('复制失败，请重试'),
  );
