import { Refusal } from './api.ts';
import { hasTrigger } from './demoTriggers.ts';

/** The address in a shared text. */
export function followLink(text: unknown) {
  const [address] = /https?:\/\/\S+/i.exec(String(text)) ?? [];
  if (!address) throw new Refusal('链接无效，请检查后重试');
  if (hasTrigger(text, '链接失效')) throw new Refusal('链接已失效，请重新复制分享链接');
  return address;
}
