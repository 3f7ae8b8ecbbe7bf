import { ApiError } from './api.ts';
import { hasTrigger } from './demoTriggers.ts';

/** Returns the URL in a shared text. Throws if there is none. */
export function readSharedUrl(text: unknown) {
  const [url] = /https?:\/\/\S+/i.exec(String(text)) ?? [];
  if (!url) throw new ApiError('链接无效，请检查后重试');
  if (hasTrigger(text, '链接失效')) throw new ApiError('链接已失效，请重新复制分享链接');
  return url;
}
