import type { DeduplicationV2Config } from '../core/api/creationConfigApi';
import { tooManyTechniques } from '../creation/packagingSubmission';
import type { EnabledById } from './packagingState';

const MAX_RANDOM_PICKS = 6;

const toIds = (ids: unknown): string[] => (Array.isArray(ids) ? ids : []);

export const deriveRiskTechniqueIds = (config: DeduplicationV2Config) => new Set(toIds(config.risk_technique_ids));

/** Only switching a risky effect on needs a second thought. */
export const requiresPackagingRiskConfirmation = (id: string, enabledNow: boolean, riskIds: ReadonlySet<string>) =>
  !enabledNow && riskIds.has(id);

/** Why one more effect can't be switched on, or null. */
export function validateCustomTechniqueToggle(enabledById: EnabledById, id: string, max: number) {
  if (enabledById[id]) return null;
  const count = Object.values(enabledById).filter(Boolean).length;
  return count >= max ? tooManyTechniques(max) : null;
}

/** The effects that chance may choose: those of the service's own strategies, without the risky and excluded ones. */
export function deriveRandomTechniquePool(config: DeduplicationV2Config) {
  const left = new Set(config.system_strategies.flatMap((strategy) => strategy.technique_ids));
  for (const id of toIds(config.random_excluded_technique_ids)) left.delete(id);
  for (const id of toIds(config.risk_technique_ids)) left.delete(id);
  return [...left];
}

/** Draws that many, or all there are. */
export function pickRandomTechniqueIds(pool: readonly string[], count: number) {
  const left = [...pool];
  const picked: string[] = [];
  while (picked.length < count && left.length > 0) {
    picked.push(...left.splice(Math.floor(Math.random() * left.length), 1));
  }
  return picked;
}

export const pickRandomCustomTechniqueIds = (pool: readonly string[], max: number) =>
  pickRandomTechniqueIds(pool, Math.min(MAX_RANDOM_PICKS, max));
