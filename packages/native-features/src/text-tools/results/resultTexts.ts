import type { TaskDetail } from '../../core/api/taskRecords';
import { read, text } from '../../core/utils/schema';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** What the user gave the tool. */
export function getGivenText({ extra }: TaskDetail) {
  return read(text, safeParseTaskExtra(extra).texts) ?? '';
}
