import type { Api } from '../api.ts';

export function registerSystem(api: Api) {
  api.get('/api/system/control', () => ({ cloud: false }));
  // Shows no pop-up at the start of the app.
  api.get('/api/system/pop/config', () => undefined);
}
