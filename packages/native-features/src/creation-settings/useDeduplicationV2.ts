import { useQuery } from '@tanstack/react-query';
import { apiGet } from '../core/api/call';
import { getServiceMessage } from '../core/requests/errors';
import { TASK_TYPES } from '../core/tools';
import { anything } from '../core/utils/schema';
import { requireValidRules } from '../creation/packagingRules';
import { useFormState } from '../creation/useFormState';
import { type DeduplicationV2Selection, getPackagingState } from './packaging/packagingSelection';
import { type DeduplicationV2Action, deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

/** Rejects with the error of the request, or with an `Error` whose message is written for the user. */
export async function getDeduplicationV2Config() {
  return requireValidRules((await apiGet('/api/deduplication/v2/config', anything)).data);
}

const taskType = TASK_TYPES.PACKAGING;

/** The packaging rules and the user's settings, which are reset when the rules change. */
export function useDeduplicationV2() {
  const {
    data: config,
    isFetching: loading,
    error,
    refetch: reload,
  } = useQuery({ queryKey: ['packagingRules'], queryFn: getDeduplicationV2Config, gcTime: 0 });
  const [selection, setSelection] = useFormState<DeduplicationV2Selection | undefined>('packaging', undefined);

  function dispatch(action: DeduplicationV2Action) {
    if (!config) return;
    setSelection((current) => ({
      taskType,
      ruleVersion: config.rule_version,
      state: deduplicationV2Reducer(getPackagingState(config, taskType, current), action),
    }));
  }
  const message = error instanceof Error ? error.message : (getServiceMessage(error) ?? '包装配置加载失败，请重试');
  return {
    config,
    state: config ? getPackagingState(config, taskType, selection) : emptyDeduplicationV2State,
    dispatch,
    loading,
    error: error && !loading ? message : '',
    reload,
  };
}
