import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import { readPackagingConfig } from '../../creation/packagingRules';
import { type DeduplicationV2State, deduplicationV2Reducer, emptyDeduplicationV2State } from '../packagingState';

/** What the user confirmed, and for what. */
export type DeduplicationV2Selection = {
  taskType: number;
  ruleVersion: DeduplicationV2Config['rule_version'];
  state: DeduplicationV2State;
};

/** A tool's creation config, as far as packaging reads it. */
export type PackagingResource = { deduplicationV20?: unknown; recommend_topic_type?: string[] | null };

/** The rules in a tool's creation config, or why there are none to use. */
type PackagingRules = { config: DeduplicationV2Config; problem?: never } | { config?: never; problem: string };

export function readPackagingRules(resource: PackagingResource, taskType: number): PackagingRules {
  try {
    return { config: readPackagingConfig(resource, taskType) };
  } catch (error) {
    return { problem: (error instanceof Error && error.message) || '包装配置无效' };
  }
}

/** A choice counts as long as its rules do. Otherwise the service's own suggestion takes its place. */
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
