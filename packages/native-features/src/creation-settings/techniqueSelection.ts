import type { DeduplicationV2Config } from '../core/api/creationConfigApi';
import { getTooManyText } from '../creation/packagingSubmission';
import type { EnabledById } from './packagingState';

const MAX_RANDOM_PICKS = 6;

const toIds = (ids: unknown): string[] => (Array.isArray(ids) ? ids : []);

export const deriveRiskTechniqueIds = (config: DeduplicationV2Config) => new Set(toIds(config.risk_technique_ids));

export const requiresPackagingRiskConfirmation = (id: string, enabledNow: boolean, riskIds: ReadonlySet<string>) =>
  !enabledNow && riskIds.has(id);

/** Returns an error message for the user, or null if the technique can be toggled. */
export function validateCustomTechniqueToggle(enabledById: EnabledById, id: string, max: number) {
  if (enabledById[id]) return null;
  const count = Object.values(enabledById).filter(Boolean).length;
  return count >= max ? getTooManyText(max) : null;
}

/** The techniques for a random selection: those of all strategies, without risky and excluded ones. */
export function deriveRandomTechniquePool(config: DeduplicationV2Config) {
  const pool = new Set(config.system_strategies.flatMap((strategy) => strategy.technique_ids));
  for (const id of toIds(config.random_excluded_technique_ids)) pool.delete(id);
  for (const id of toIds(config.risk_technique_ids)) pool.delete(id);
  return [...pool];
}

/** Returns the whole pool if it has fewer than `count` techniques. */
export function pickRandomTechniqueIds(pool: readonly string[], count: number) {
  const remaining = [...pool];
  const picked: string[] = [];
  while (picked.length < count && remaining.length > 0) {
    picked.push(...remaining.splice(Math.floor(Math.random() * remaining.length), 1));
  }
  return picked;
}

export const pickRandomCustomTechniqueIds = (pool: readonly string[], max: number) =>
  pickRandomTechniqueIds(pool, Math.min(MAX_RANDOM_PICKS, max));
