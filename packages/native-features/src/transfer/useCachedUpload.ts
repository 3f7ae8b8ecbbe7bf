import { useEffect, useRef } from 'react';
import { isWebUrl } from '../core/utils/urls';
import type { BizType } from './objectKey';
import { useOSSUpload } from './useOSSUpload';

/**
 * Puts the one file of a form online and gives its web address. It goes up once, however often the form is handed in,
 * and never without its page.
 */
export function useCachedUpload(bizType: BizType) {
  const { handleUpload, cancelUpload } = useOSSUpload();
  useEffect(() => cancelUpload, [cancelUpload]);
  const kept = useRef({ uri: '', url: '' });

  return async (uri: string) => {
    if (isWebUrl(uri)) return uri;
    if (kept.current.uri === uri) return kept.current.url;
    kept.current = { uri, url: await handleUpload(uri, { bizType }) };
    return kept.current.url;
  };
}
