import { copyText } from '../../components/copyText';
import type { TaskDetail } from '../../core/api/taskApi';
import { showToast } from '../../core/toast';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** What the user gave the tool. */
export function getGivenText({ extra }: TaskDetail) {
  const { texts } = safeParseTaskExtra(extra);
  return typeof texts === 'string' ? texts : '';
}

export const copyResult = (text = '', message?: string) =>
  text ? copyText(text, message) : showToast('没有可复制的内容');
