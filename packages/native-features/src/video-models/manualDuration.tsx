import { type ReactNode, use } from 'react';
import { createPageContext } from '../components/sheets/pageContexts';

const ManualDuration = createPageContext(false);

/** Pages inside preserve the user's duration when the resolution, ratio or model changes. */
export const ManualDurationProvider = ({ children }: { children: ReactNode }) => (
  <ManualDuration value={true}>{children}</ManualDuration>
);

export const usePreserveManualDuration = () => use(ManualDuration);
