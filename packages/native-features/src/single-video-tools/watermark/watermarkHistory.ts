import { useUserStore } from '../../account/userStore';
import { OWNER, storage } from '../../core/storage/keyValueStores';
import { parseJson } from '../../core/utils/records';
import { listOf, read, text } from '../../core/utils/schema';

const store = storage('watermark_history');
const KEY = 'watermark_history_list';
const MAX_TEXTS = 3;

const getUser = () => useUserStore.getState().userInfo.passid;

/** The texts that this user has written on videos before, the newest first. */
export function getWatermarkHistory() {
  const isOwn = (store.getNumber(OWNER) ?? getUser()) === getUser();
  return isOwn ? (read(listOf(text), parseJson(store.getString(KEY))) ?? []).filter((entry) => entry.trim()) : [];
}

export function appendWatermarkHistory(watermark: string) {
  const newest = watermark.trim();
  const history = getWatermarkHistory();
  if (!newest) return history;
  const next = [newest, ...history.filter((entry) => entry !== newest)].slice(0, MAX_TEXTS);
  store.set(KEY, JSON.stringify(next));
  store.set(OWNER, getUser());
  return next;
}
