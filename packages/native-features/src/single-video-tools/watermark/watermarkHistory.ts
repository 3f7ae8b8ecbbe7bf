import { storage } from '../../core/keyValueStores';
import { listOf, read, text } from '../../core/read';
import { parseJson } from '../../core/records';

const store = storage('watermark_history');
const KEY = 'watermark_history_list';
const MAX_TEXTS = 3;

/** The texts that were written on videos before, the newest first. */
export const getWatermarkHistory = () =>
  (read(listOf(text), parseJson(store.getString(KEY))) ?? []).filter((entry) => entry.trim());

export function appendWatermarkHistory(watermark: string) {
  const newest = watermark.trim();
  const history = getWatermarkHistory();
  if (!newest) return history;
  const next = [newest, ...history.filter((entry) => entry !== newest)].slice(0, MAX_TEXTS);
  store.set(KEY, JSON.stringify(next));
  return next;
}
