import { setTimeout as wait } from 'node:timers/promises';
import { Refusal } from './api.ts';

export const SLOW_MS = 5000;

/**
 * The address in a shared text. One that says "expired" leads nowhere any more, one that says "slow" takes its time.
 */
export async function followLink(text: unknown) {
  const [address] = /https?:\/\/\S+/i.exec(String(text)) ?? [];
  if (!address) throw new Refusal('链接无效，请检查后重试');
  if (address.includes('slow')) await wait(SLOW_MS);
  if (address.includes('expired')) throw new Refusal('链接已失效，请重新复制分享链接');
  return address;
}
