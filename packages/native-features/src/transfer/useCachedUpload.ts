import { useEffect, useRef } from 'react';
import { isWebUrl } from '../core/utils/urls';
import type { BizType } from './objectKey';
import { useOSSUpload } from './useOSSUpload';

/**
 * Uploads the file of a form and returns its URL. Another submission of the same file does not upload it again. The
 * upload is cancelled when the page closes.
 */
export function useCachedUpload(bizType: BizType) {
  const { handleUpload, cancelUpload } = useOSSUpload();
  useEffect(() => cancelUpload, [cancelUpload]);
  const lastUpload = useRef({ uri: '', url: '' });

  return async (uri: string) => {
    if (isWebUrl(uri)) return uri;
    if (lastUpload.current.uri === uri) return lastUpload.current.url;
    lastUpload.current = { uri, url: await handleUpload(uri, { bizType }) };
    return lastUpload.current.url;
  };
}
