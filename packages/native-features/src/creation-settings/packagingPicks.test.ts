import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import {
  deriveRandomTechniquePool,
  deriveRiskTechniqueIds,
  pickRandomCustomTechniqueIds,
  requiresPackagingRiskConfirmation,
  validateCustomTechniqueToggle,
} from './packagingPicks';

it.each([
  ['mirror', false, true],
  ['mirror', true, false],
  ['filter', false, false],
])('switching %s, which is on: %s, needs a second thought: %s', (id, enabledNow, expected) => {
  expect(requiresPackagingRiskConfirmation(id, enabledNow, deriveRiskTechniqueIds(RULES))).toBe(expected);
});

it.each([
  ['one more than allowed', 'c', 2, '最多选择 2 个效果'],
  ['one that still fits', 'c', 3, null],
  ['one off', 'a', 1, null],
])('switching %s', (_case, id, max, expected) => {
  expect(validateCustomTechniqueToggle({ a: true, b: true, c: false }, id, max)).toBe(expected);
});

it('leaves risky and excluded effects out of chance', () => {
  expect(deriveRandomTechniquePool(RULES)).toEqual(['filter']);
  const { random_excluded_technique_ids, risk_technique_ids, ...unlimited } = RULES;
  expect(deriveRandomTechniquePool(unlimited)).toEqual(['speed', 'filter', 'mirror']);
});

it.each([
  [9, 10, 6],
  [9, 3, 3],
  [2, 3, 2],
  [0, 3, 0],
])('of %d effects with at most %d allowed, chance picks %d', (size, max, expected) => {
  const pool = Array.from({ length: size }, (_, index) => `effect-${index}`);
  const picked = pickRandomCustomTechniqueIds(pool, max);
  expect(new Set(picked).size).toBe(expected);
  expect(pool).toEqual(expect.arrayContaining(picked));
});
