import { useUserStore } from '../../account/userStore';
import { OWNER_KEY, storage } from '../../core/storage/keyValueStores';
import { parseJson } from '../../core/utils/records';
import { listOf, read, text } from '../../core/utils/schema';

const store = storage('watermark_history');
const KEY = 'watermark_history_list';
const MAX_TEXTS = 3;

const getPassid = () => useUserStore.getState().userInfo.passid;

/** The user's previous watermark texts, newest first. */
export function getWatermarkHistory() {
  const isOwn = (store.getNumber(OWNER_KEY) ?? getPassid()) === getPassid();
  return isOwn ? (read(listOf(text), parseJson(store.getString(KEY))) ?? []).filter((entry) => entry.trim()) : [];
}

export function appendWatermarkHistory(watermark: string) {
  const newText = watermark.trim();
  const history = getWatermarkHistory();
  if (!newText) return history;
  const next = [newText, ...history.filter((entry) => entry !== newText)].slice(0, MAX_TEXTS);
  store.set(KEY, JSON.stringify(next));
  store.set(OWNER_KEY, getPassid());
  return next;
}
