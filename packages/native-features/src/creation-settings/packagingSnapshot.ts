import type { DeduplicationV2Config } from '../core/api/creationConfigApi';
import { listTechniques } from '../creation/packagingRules';
import type { DeduplicationV2Snapshot } from '../creation/packagingSubmission';
import type { DeduplicationV2State } from './packagingState';

/** The settings of the active tab in the format of a task, with the rules to validate them. */
export function buildDeduplicationV2Snapshot(
  config: DeduplicationV2Config,
  { activeTab, selectedStrategyId, aiEnabledById, customEnabledById }: DeduplicationV2State,
): DeduplicationV2Snapshot {
  const techniqueIds = listTechniques(config).map(({ id }) => id);
  const isAi = activeTab === 'ai';
  const strategy = config.system_strategies.find(({ id }) => id === selectedStrategyId);
  const ids = isAi ? (strategy?.technique_ids ?? []) : techniqueIds;
  const enabledById = isAi ? aiEnabledById : customEnabledById;
  return {
    options: {
      rule_version: config.rule_version,
      items: ids.map((id) => ({ id, enabled: enabledById[id] === true })),
    },
    validation: {
      taskType: config.task_type,
      ruleVersion: config.rule_version,
      minEnabledItems: config.min_enabled_items,
      maxEnabledItems: config.max_enabled_items,
      techniqueIds,
    },
  };
}
