import type { TaskDetail } from '../../core/api/taskRecords';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** What the user gave the tool. */
export function getGivenText({ extra }: TaskDetail) {
  const { texts } = safeParseTaskExtra(extra);
  return typeof texts === 'string' ? texts : '';
}
