import type { DeduplicationV2Config } from '../core/api/creationConfigApi';
import { listTechniques } from '../creation/packagingRules';

export type EnabledById = { readonly [techniqueId: string]: boolean };

/** The packaging settings. Each tab has its own, and only those of the active tab are sent. */
export type DeduplicationV2State = {
  activeTab: 'ai' | 'custom';
  selectedStrategyId?: string;
  /** Contains only the techniques of the selected strategy. */
  aiEnabledById: EnabledById;
  /** Contains all techniques. */
  customEnabledById: EnabledById;
};

export type DeduplicationV2Action =
  | { type: 'initialize'; config: DeduplicationV2Config }
  | { type: 'tab'; tab: DeduplicationV2State['activeTab'] }
  | { type: 'strategy'; id: string; techniqueIds: string[] }
  | { type: 'toggle'; id: string }
  | { type: 'randomizeCustom'; ids: string[] };

export const emptyDeduplicationV2State: DeduplicationV2State = {
  activeTab: 'ai',
  aiEnabledById: {},
  customEnabledById: {},
};

const enableAll = (ids: string[]): EnabledById => Object.fromEntries(ids.map((id) => [id, true]));

function initialize(config: DeduplicationV2Config): DeduplicationV2State {
  const strategies = config.system_strategies;
  const strategy = strategies.find(({ is_default }) => is_default === true) ?? strategies[0];
  return {
    activeTab: 'ai',
    selectedStrategyId: strategy?.id,
    aiEnabledById: enableAll(strategy?.technique_ids ?? []),
    customEnabledById: Object.fromEntries(
      listTechniques(config).map(({ id, default_enabled }) => [id, default_enabled]),
    ),
  };
}

function toggle(state: DeduplicationV2State, id: string): DeduplicationV2State {
  const key = state.activeTab === 'ai' ? 'aiEnabledById' : 'customEnabledById';
  const enabled = state[key];
  if (!Object.hasOwn(enabled, id)) return state;
  return { ...state, [key]: { ...enabled, [id]: !enabled[id] } };
}

export function deduplicationV2Reducer(
  state: DeduplicationV2State,
  action: DeduplicationV2Action,
): DeduplicationV2State {
  switch (action.type) {
    case 'initialize':
      return initialize(action.config);
    case 'tab':
      return action.tab === state.activeTab ? state : { ...state, activeTab: action.tab };
    case 'strategy':
      // Selecting the same strategy again keeps its switches.
      if (action.id === state.selectedStrategyId) return state;
      return { ...state, selectedStrategyId: action.id, aiEnabledById: enableAll(action.techniqueIds) };
    case 'toggle':
      return toggle(state, action.id);
    case 'randomizeCustom': {
      const ids = Object.keys(state.customEnabledById);
      const customEnabledById = Object.fromEntries(ids.map((id) => [id, action.ids.includes(id)]));
      return { ...state, customEnabledById };
    }
  }
}
