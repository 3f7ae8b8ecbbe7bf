import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import {
  deriveRandomTechniquePool,
  deriveRiskTechniqueIds,
  pickRandomCustomTechniqueIds,
  requiresPackagingRiskConfirmation,
  validateCustomTechniqueToggle,
} from './techniqueSelection';

it.each([
  ['mirror', false, true],
  ['mirror', true, false],
  ['filter', false, false],
])('toggling %s (enabled: %s) requires a confirmation: %s', (id, enabledNow, expected) => {
  expect(requiresPackagingRiskConfirmation(id, enabledNow, deriveRiskTechniqueIds(RULES))).toBe(expected);
});

it.each([
  ['on one technique too many', 'c', 2, '最多选择 2 个效果'],
  ['on the last one allowed', 'c', 3, null],
  ['one off', 'a', 1, null],
])('validates turning %s', (_case, id, max, expected) => {
  expect(validateCustomTechniqueToggle({ a: true, b: true, c: false }, id, max)).toBe(expected);
});

it('excludes risky techniques from the random selection', () => {
  expect(deriveRandomTechniquePool(RULES)).toEqual(['filter']);
  const { random_excluded_technique_ids, risk_technique_ids, ...unlimited } = RULES;
  expect(deriveRandomTechniquePool(unlimited)).toEqual(['speed', 'filter', 'mirror']);
});

it.each([
  [9, 10, 6],
  [9, 3, 3],
  [2, 3, 2],
  [0, 3, 0],
])('from %d techniques with a limit of %d, picks %d at random', (size, max, expected) => {
  const pool = Array.from({ length: size }, (_, index) => `technique-${index}`);
  const picked = pickRandomCustomTechniqueIds(pool, max);
  expect(new Set(picked).size).toBe(expected);
  expect(pool).toEqual(expect.arrayContaining(picked));
});
