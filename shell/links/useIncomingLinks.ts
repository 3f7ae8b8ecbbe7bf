import { openAfterLogin } from 'native-features/src/account/loginGate';
import { bang } from 'native-features/src/core/reports/bang';
import { openDeepLink } from 'native-features/src/page-bridge/openDeepLink';
import { links } from 'platform/src/links/links';
import { useEffect } from 'react';
import { type IncomingPathResolution, redirectSystemPath, resolveIncomingSystemPath } from './incomingLinks';
import { createReactivationReporter, getReactivationEventKey } from './reactivationReporter';
import { isRouteOpen, waitForRoute } from './waitForRoute';

export const reactivationReporter = createReactivationReporter(bang);

/** Links open their pages through the router; this counts the users whom a campaign brought back. */
export function useIncomingLinks() {
  useEffect(() => {
    async function reportOnceOpen({ path, reactivation }: IncomingPathResolution) {
      if (reactivation.kind !== 'valid') return;
      if (await waitForRoute(path))
        reactivationReporter.report(reactivation.report, getReactivationEventKey(reactivation));
    }

    async function followLaunchLink() {
      const url = await links.getLaunchLink();
      if (!url) return;
      const resolution = resolveIncomingSystemPath(url);
      const { path } = resolution;
      // The router gives up on a launch link that the system hands over late.
      if (path && path !== url && !isRouteOpen(path)) openAfterLogin(() => openDeepLink(path));
      await reportOnceOpen(resolution);
    }

    links.openPagesThrough(redirectSystemPath);
    followLaunchLink().catch(() => {});
    return links.addListener((url) => {
      void reportOnceOpen(resolveIncomingSystemPath(url));
    });
  }, []);
}
