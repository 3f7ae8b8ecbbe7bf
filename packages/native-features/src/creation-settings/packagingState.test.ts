import { samplePackagingRules as RULES } from '../../../../test/samplePackagingRules';
import { type DeduplicationV2Action, deduplicationV2Reducer, emptyDeduplicationV2State } from './packagingState';

const INITIALIZE: DeduplicationV2Action = { type: 'initialize', config: RULES };
const getStateAfter = (...actions: DeduplicationV2Action[]) =>
  actions.reduce(deduplicationV2Reducer, emptyDeduplicationV2State);
const selectStrategy = (id: string, ...techniqueIds: string[]): DeduplicationV2Action => ({
  type: 'strategy',
  id,
  techniqueIds,
});
const toggle = (id: string): DeduplicationV2Action => ({ type: 'toggle', id });
const OPEN_CUSTOM_TAB: DeduplicationV2Action = { type: 'tab', tab: 'custom' };

it('starts with the default strategy and the default techniques', () => {
  expect(getStateAfter(INITIALIZE)).toEqual({
    activeTab: 'ai',
    selectedStrategyId: 'balanced',
    aiEnabledById: { speed: true, filter: true, mirror: true },
    customEnabledById: { filter: true, mirror: false, scale: false, speed: true, quiet: false },
  });
  expect(getStateAfter({ type: 'initialize', config: { ...RULES, system_strategies: [] } })).toMatchObject({
    selectedStrategyId: undefined,
    aiEnabledById: {},
  });
});

it.each([
  ['selecting a strategy again keeps its switches', selectStrategy('balanced', 'speed', 'filter', 'mirror'), false],
  ['selecting another strategy turns all its techniques on', selectStrategy('light', 'speed'), true],
])('%s', (_case, action, isSpeedOn) => {
  expect(getStateAfter(INITIALIZE, toggle('speed'), action).aiEnabledById.speed).toBe(isSpeedOn);
});

it('toggles techniques only on the active tab', () => {
  const state = getStateAfter(
    INITIALIZE,
    toggle('scale'),
    toggle('filter'),
    OPEN_CUSTOM_TAB,
    toggle('scale'),
    toggle('constructor'),
  );
  expect(state.aiEnabledById).toEqual({ speed: true, filter: false, mirror: true });
  expect(state.customEnabledById).toEqual({ filter: true, mirror: false, scale: true, speed: true, quiet: false });
});

it('a random selection replaces the custom one and ignores unknown techniques', () => {
  const state = getStateAfter(INITIALIZE, { type: 'randomizeCustom', ids: ['quiet', 'gone'] });
  expect(state.customEnabledById).toEqual({ filter: false, mirror: false, scale: false, speed: false, quiet: true });
});

it('editing a restored state does not change the saved one', () => {
  const saved = getStateAfter(INITIALIZE);
  const edited = deduplicationV2Reducer(saved, toggle('speed'));
  expect(edited.aiEnabledById.speed).toBe(false);
  expect(saved.aiEnabledById.speed).toBe(true);
});
