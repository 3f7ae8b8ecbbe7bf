import { useMemo, useState } from 'react';
import { showToast } from '../../core/toast';
import { type DeduplicationV2Snapshot, validateDeduplicationV2Submission } from '../../creation/packagingSubmission';
import { useFormState } from '../../creation/useFormState';
import { buildDeduplicationV2Snapshot } from '../packagingSnapshot';
import type { DeduplicationV2State } from '../packagingState';
import {
  type DeduplicationV2Selection,
  getPackagingState,
  type PackagingResource,
  readPackagingRules,
  summarizePackaging,
} from './packagingSelection';

export type PackagingSettingsOptions = {
  /** The page's creation config, once it has loaded. */
  resource?: PackagingResource | null;
  /** It is on its way. */
  isLoading?: boolean;
  taskType: number;
  /** Fetches the creation config again. */
  onReload: () => Promise<PackagingResource | undefined>;
};

const NOTHING_LOADED: PackagingResource = {};

/** How a tool's videos are packaged: the rules for it, and what the user confirmed last. */
export function usePackagingSettings({
  resource: given,
  isLoading = false,
  taskType,
  onReload,
}: PackagingSettingsOptions) {
  const resource = given ?? NOTHING_LOADED;
  const [selection, setSelection] = useFormState<DeduplicationV2Selection | undefined>('packaging', undefined);
  const [isReloading, setReloading] = useState(false);
  const [reload, setReload] = useState<{ original: PackagingResource; updated: PackagingResource }>();
  // What the page loads later is newer than what was fetched here.
  const latest = reload?.original === resource ? reload.updated : resource;

  // By hand: the compiler gives up on a function with `??` inside of `try`.
  const { config, problem } = useMemo(() => readPackagingRules(latest, taskType), [latest, taskType]);
  const state = useMemo(() => config && getPackagingState(config, taskType, selection), [config, taskType, selection]);

  function getSummary() {
    if (isReloading || isLoading) return '加载中…';
    return config && state ? summarizePackaging(config, state) : '配置不可用，点击重试';
  }

  return {
    config,
    state,
    summary: getSummary(),
    topics: latest.recommend_topic_type ?? config?.recommend_topic_type ?? [],
    confirm(ruleVersion: DeduplicationV2Selection['ruleVersion'], confirmed: DeduplicationV2State) {
      setSelection({ taskType, ruleVersion, state: confirmed });
    },
    async reload() {
      if (isReloading || isLoading) return;
      setReloading(true);
      try {
        setReload({ original: resource, updated: (await onReload()) ?? NOTHING_LOADED });
      } catch (error) {
        console.warn('The packaging rules did not load', error);
      }
      setReloading(false);
    },
    /** The choice as a task takes it. Undefined: it can't be sent, and the user knows why. */
    getSnapshot(): DeduplicationV2Snapshot | undefined {
      if (!config || !state) {
        showToast(problem ?? '');
        return undefined;
      }
      const snapshot = buildDeduplicationV2Snapshot(config, state);
      const message = validateDeduplicationV2Submission(snapshot.options, snapshot.validation);
      if (!message) return snapshot;
      showToast(message);
      return undefined;
    },
  };
}
