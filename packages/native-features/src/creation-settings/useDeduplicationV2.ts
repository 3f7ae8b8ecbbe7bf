import { useCallback, useEffect, useReducer, useRef, useState } from 'react';
import { apiGet } from '../core/api/call';
import type { DeduplicationV2Config } from '../core/api/creationConfigApi';
import { requireValidRules } from '../creation/packagingRules';
import { deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

/** The rules of smart packaging. Rejects with an error whose message the user may read, or as the request did. */
export async function getDeduplicationV2Config() {
  return requireValidRules((await apiGet<unknown>('/api/deduplication/v2/config')).data);
}

/** The rules of smart packaging and what the user chooses by them. Rules that arrive start the choice anew. */
export function useDeduplicationV2() {
  const [config, setConfig] = useState<DeduplicationV2Config>();
  const [state, dispatch] = useReducer(deduplicationV2Reducer, emptyDeduplicationV2State);
  const [{ loading, error }, setLoad] = useState({ loading: true, error: '' });
  const latestLoad = useRef(0);

  const reload = useCallback(async () => {
    latestLoad.current += 1;
    const thisLoad = latestLoad.current;
    const isLatest = () => thisLoad === latestLoad.current;
    setLoad({ loading: true, error: '' });
    try {
      const loaded = await getDeduplicationV2Config();
      if (!isLatest()) return;
      setConfig(loaded);
      dispatch({ type: 'initialize', config: loaded });
      setLoad({ loading: false, error: '' });
    } catch (reason) {
      // Refused requests are records or texts; the request layer has told the user about them.
      const message = reason instanceof Error ? reason.message : '包装配置加载失败，请重试';
      if (isLatest()) setLoad({ loading: false, error: message });
    }
  }, []);

  useEffect(() => {
    void reload();
    return () => {
      latestLoad.current += 1;
    };
  }, [reload]);

  return { config, state, dispatch, loading, error, reload };
}
