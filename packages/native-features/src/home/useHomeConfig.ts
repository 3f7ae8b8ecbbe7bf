import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { HomeConfig } from '../core/api/systemApi';
import { HomeConfigStorageEvent, loadHomeConfig } from '../core/kept/homeConfig';
import { withinTime } from '../core/values/withinTime';
import { DEFAULT_HOME_CONFIG } from './defaultHomeConfig';
import type { FullHomeConfig } from './homeDefaults';

/** How long the first screen may wait to learn which home the service wants. */
const RACE_MS = 1000;

type HomepageVersion = 'TEST_A' | 'TEST_B' | 'DEFAULT';

type HomeConfigState = {
  config: FullHomeConfig;
  /** "TEST_A" is the tabbed home, anything else the aggregated one. */
  homepageVersion: HomepageVersion;
  isLoading: boolean;
  /** The service has answered, or took too long. Stays true. */
  isReady: boolean;
  /** The first load is over, however it ended. */
  isRemoteLoaded: boolean;
};

const toVersion = ({ homepage_version: version }: HomeConfig): HomepageVersion =>
  version === 'TEST_A' || version === 'TEST_B' ? version : 'DEFAULT';

const complete = (config: HomeConfig): FullHomeConfig => ({
  ...DEFAULT_HOME_CONFIG,
  ...config,
  // Without a single tab there would be no home.
  tab_items: config.tab_items ?? DEFAULT_HOME_CONFIG.tab_items,
});

type Load = {
  answer: Promise<HomeConfig | null>;
  /** The same, or undefined when it comes too late. */
  inTime: Promise<HomeConfig | null | undefined>;
};

/** Screens that open while a load runs wait for it instead of asking again. */
let running: Load | null = null;

function startLoad(): Load {
  const answer = loadHomeConfig();
  const load = { answer, inTime: withinTime(answer, RACE_MS) };
  running = load;
  void answer.then(() => {
    if (running === load) running = null;
  });
  return load;
}

/** What the device has shows until the service has answered. */
function readStart(): HomeConfigState {
  const config = complete(HomeConfigStorageEvent.getConfig() ?? DEFAULT_HOME_CONFIG);
  return { config, homepageVersion: toVersion(config), isLoading: false, isReady: false, isRemoteLoaded: false };
}

export function useHomeConfig() {
  const [start] = useState(readStart);
  const [state, setState] = useState(start);
  const update = useCallback((change: Partial<HomeConfigState>) => setState((now) => ({ ...now, ...change })), []);
  // Counts refreshes and resets: what was asked for before them comes too late.
  const turn = useRef(0);

  useEffect(() => {
    const myTurn = turn.current;
    const startText = JSON.stringify(start.config);

    function show(answer: HomeConfig | null, flags: Partial<HomeConfigState>) {
      const config = answer && myTurn === turn.current ? complete(answer) : null;
      update({ ...flags, ...(config && JSON.stringify(config) !== startText && { config }) });
    }

    async function loadFirst() {
      const shared = running;
      if (!shared) update({ isLoading: true });
      const { inTime, answer } = shared ?? startLoad();
      const first = await inTime;
      if (first !== undefined) {
        const version = first && myTurn === turn.current ? { homepageVersion: toVersion(first) } : {};
        return show(first, { ...version, isLoading: false, isReady: true, isRemoteLoaded: true });
      }
      update({ isLoading: false, isReady: true });
      // The late answer brings its tabs and tools; the home itself does not change under the user's fingers.
      show(await answer, { isRemoteLoaded: true });
    }
    void loadFirst();
  }, [start, update]);

  const actions = useMemo(
    () => ({
      async refresh() {
        turn.current += 1;
        running = null;
        update({ isLoading: true });
        const config = await loadHomeConfig();
        update({ isLoading: false, ...(config && { config: complete(config), homepageVersion: toVersion(config) }) });
      },
      reset() {
        turn.current += 1;
        HomeConfigStorageEvent.clearConfig();
        update({ config: DEFAULT_HOME_CONFIG, homepageVersion: 'DEFAULT' });
      },
    }),
    [update],
  );
  const getTabConfig = (tabName: string) => state.config.tab_items.find((tab) => tab.tab_name === tabName);
  return { ...state, ...actions, getTabConfig };
}
