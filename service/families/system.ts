import type { Api } from '../api.ts';

/** Switches and configuration of the app as a whole. */
export function registerSystem(api: Api) {
  api.get('/api/system/control', () => ({ cloud: false }));
}
