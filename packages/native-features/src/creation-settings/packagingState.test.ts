import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import { type DeduplicationV2Action, deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

const START: DeduplicationV2Action = { type: 'initialize', config: RULES };
const after = (...actions: DeduplicationV2Action[]) =>
  actions.reduce(deduplicationV2Reducer, emptyDeduplicationV2State);
const strategy = (id: string, ...techniqueIds: string[]): DeduplicationV2Action => ({
  type: 'strategy',
  id,
  techniqueIds,
});
const toggle = (id: string): DeduplicationV2Action => ({ type: 'toggle', id });
const CUSTOM: DeduplicationV2Action = { type: 'tab', tab: 'custom' };

it('starts with the default strategy and the default effects', () => {
  expect(after(START)).toEqual({
    activeTab: 'ai',
    selectedStrategyId: 'balanced',
    aiEnabledById: { speed: true, filter: true, mirror: true },
    customEnabledById: { filter: true, mirror: false, scale: false, speed: true, quiet: false },
  });
  expect(after({ type: 'initialize', config: { ...RULES, system_strategies: [] } })).toMatchObject({
    selectedStrategyId: undefined,
    aiEnabledById: {},
  });
});

it.each([
  ['the selected strategy again keeps its switches', strategy('balanced', 'speed', 'filter', 'mirror'), false],
  ['another strategy starts with everything on', strategy('light', 'speed'), true],
])('%s', (_case, press, isSpeedOn) => {
  expect(after(START, toggle('speed'), press).aiEnabledById.speed).toBe(isSpeedOn);
});

it('switches effects of the tab that shows', () => {
  const state = after(START, toggle('scale'), toggle('filter'), CUSTOM, toggle('scale'), toggle('constructor'));
  expect(state.aiEnabledById).toEqual({ speed: true, filter: false, mirror: true });
  expect(state.customEnabledById).toEqual({ filter: true, mirror: false, scale: true, speed: true, quiet: false });
});

it('replaces the whole custom choice by chance, with known effects only', () => {
  const state = after(START, { type: 'randomizeCustom', ids: ['quiet', 'gone'] });
  expect(state.customEnabledById).toEqual({ filter: false, mirror: false, scale: false, speed: false, quiet: true });
});

it('goes on from a saved choice without changing it', () => {
  const saved = after(START);
  const edited = [{ type: 'restore', state: saved } as const, toggle('speed')].reduce(
    deduplicationV2Reducer,
    emptyDeduplicationV2State,
  );
  expect(edited.aiEnabledById.speed).toBe(false);
  expect(saved.aiEnabledById.speed).toBe(true);
});
