import type { CrashRecord } from '../phone/phone.types';
import { addToPhone } from '../phone/phone.web';
import type { CrashReporter } from './crashReports.types';

const records: CrashRecord[] = [];
addToPhone({ crashReports: records });

/** The browser build sends no reports, but shows them in `window.phone`. */
export const crashReports: CrashReporter = {
  init: () => {},
  wrap: (root) => root,
  registerNavigation: () => {},
  setUser: (user) => records.push({ kind: 'user', id: user?.id ?? null }),
  setTag: (name, value) => records.push({ kind: 'tag', name, value }),
  setContext: (name, value) => records.push({ kind: 'context', name, value }),
  addBreadcrumb: (crumb) => records.push({ kind: 'breadcrumb', ...crumb }),
  captureMessage: (message, { tags, extra }) => records.push({ kind: 'message', message, tags, extra }),
  captureException: (error, { tags, extra }) =>
    records.push({ kind: 'exception', message: error instanceof Error ? error.message : String(error), tags, extra }),
};
