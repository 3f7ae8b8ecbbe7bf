import { type ReactNode, use } from 'react';
import { createPageContext } from '../components/sheets/pageContexts';

const ManualDuration = createPageContext(false);

/** Pages inside keep a duration that the user has set when the resolution, ratio or model changes. */
export const ManualDurationProvider = ({ children }: { children: ReactNode }) => (
  <ManualDuration value={true}>{children}</ManualDuration>
);

export const usePreserveManualDuration = () => use(ManualDuration);
