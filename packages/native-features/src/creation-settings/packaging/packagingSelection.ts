import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import { readPackagingConfig } from '../../creation/packagingRules';
import { type DeduplicationV2State, deduplicationV2Reducer, emptyDeduplicationV2State } from '../packagingState';

/** The confirmed settings, and the rules that they follow. */
export type DeduplicationV2Selection = {
  taskType: number;
  ruleVersion: DeduplicationV2Config['rule_version'];
  state: DeduplicationV2State;
};

/** The packaging fields in the options of a tool. */
export type PackagingResource = { deduplicationV20?: unknown; recommend_topic_type?: string[] | null };

/** `problem`: an error message for the user. */
type PackagingRules = { config: DeduplicationV2Config; problem?: never } | { config?: never; problem: string };

export function readPackagingRules(resource: PackagingResource, taskType: number): PackagingRules {
  try {
    return { config: readPackagingConfig(resource, taskType) };
  } catch (error) {
    return { problem: (error instanceof Error && error.message) || '包装配置无效' };
  }
}

/** The confirmed settings, or the default ones if the rules have changed since. */
export function getPackagingState(
  config: DeduplicationV2Config,
  taskType: number,
  selection?: DeduplicationV2Selection,
): DeduplicationV2State {
  const isCurrent = selection?.taskType === taskType && selection.ruleVersion === config.rule_version;
  return isCurrent
    ? selection.state
    : deduplicationV2Reducer(emptyDeduplicationV2State, { type: 'initialize', config });
}

export function summarizePackaging(config: DeduplicationV2Config, state: DeduplicationV2State) {
  if (state.activeTab === 'custom') return '自定义去重';
  const strategy = config.system_strategies.find(({ id }) => id === state.selectedStrategyId);
  return strategy?.name || 'AI智能去重';
}
