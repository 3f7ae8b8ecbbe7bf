import { type ReactNode, use } from 'react';
import { createPageContext } from '../components/sheets/pageContexts';

const ManualDuration = createPageContext(false);

/** Surrounds a page where a duration that the user set by hand survives a change of resolution, ratio or model. */
export const ManualDurationProvider = ({ children }: { children: ReactNode }) => (
  <ManualDuration value={true}>{children}</ManualDuration>
);

export const usePreserveManualDuration = () => use(ManualDuration);
