import { useQuery } from '@tanstack/react-query';
import { useLayoutEffect, useReducer } from 'react';
import { apiGet } from '../core/api/call';
import { getServiceMessage } from '../core/requests/errors';
import { anything } from '../core/utils/schema';
import { requireValidRules } from '../creation/packagingRules';
import { useFormField, useRetriedValue } from '../creation/useFormState';
import { type DeduplicationV2State, deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

/** The rules of smart packaging. Rejects with an error whose message the user may read, or as the request did. */
export async function getDeduplicationV2Config() {
  return requireValidRules((await apiGet('/api/deduplication/v2/config', anything)).data);
}

/** The rules of smart packaging and what the user chooses by them. Rules that arrive start the choice anew. */
export function useDeduplicationV2() {
  const [state, dispatch] = useReducer(deduplicationV2Reducer, emptyDeduplicationV2State);
  const {
    data: config,
    isFetching: loading,
    error,
    refetch: reload,
  } = useQuery({ queryKey: ['packagingRules'], queryFn: getDeduplicationV2Config, gcTime: 0 });
  const former = useRetriedValue<{ ruleVersion: unknown; state: DeduplicationV2State }>('packaging');
  useFormField('packaging', () => ({ ruleVersion: config?.rule_version, state }));
  // Before the screen is drawn: rules without a choice by them would show for a moment.
  useLayoutEffect(() => {
    if (!config) return;
    const isFormer = former?.ruleVersion === config.rule_version;
    dispatch(isFormer ? { type: 'restore', state: former.state } : { type: 'initialize', config });
  }, [config, former]);

  const message = error instanceof Error ? error.message : (getServiceMessage(error) ?? '包装配置加载失败，请重试');
  return { config, state, dispatch, loading, error: error && !loading ? message : '', reload };
}
