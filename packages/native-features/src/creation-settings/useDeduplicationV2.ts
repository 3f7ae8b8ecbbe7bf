import { useQuery } from '@tanstack/react-query';
import { useLayoutEffect, useReducer } from 'react';
import { apiGet } from '../core/api/call';
import { getServiceMessage } from '../core/requests/errors';
import { anything } from '../core/utils/schema';
import { requireValidRules } from '../creation/packagingRules';
import { useFormField, useRetriedValue } from '../creation/useFormState';
import { type DeduplicationV2State, deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

/** Rejects with the error of the request, or with an `Error` whose message is written for the user. */
export async function getDeduplicationV2Config() {
  return requireValidRules((await apiGet('/api/deduplication/v2/config', anything)).data);
}

/** The packaging rules and the user's settings, which are reset when the rules change. */
export function useDeduplicationV2() {
  const [state, dispatch] = useReducer(deduplicationV2Reducer, emptyDeduplicationV2State);
  const {
    data: config,
    isFetching: loading,
    error,
    refetch: reload,
  } = useQuery({ queryKey: ['packagingRules'], queryFn: getDeduplicationV2Config, gcTime: 0 });
  const saved = useRetriedValue<{ ruleVersion: unknown; state: DeduplicationV2State }>('packaging');
  useFormField('packaging', () => ({ ruleVersion: config?.rule_version, state }));
  // Not `useEffect`: for a moment the new rules would be visible with the old settings.
  useLayoutEffect(() => {
    if (!config) return;
    const canRestore = saved?.ruleVersion === config.rule_version;
    dispatch(canRestore ? { type: 'restore', state: saved.state } : { type: 'initialize', config });
  }, [config, saved]);

  const message = error instanceof Error ? error.message : (getServiceMessage(error) ?? '包装配置加载失败，请重试');
  return { config, state, dispatch, loading, error: error && !loading ? message : '', reload };
}
