import type { Api } from '../api.ts';

/** Switches and configuration of the app as a whole. */
export function registerSystem(api: Api) {
  api.get('/api/system/control', () => ({ cloud: false }));
  // No activity: a pop-up at every start would be in everybody's way.
  api.get('/api/system/pop/config', () => ({}));
}
