import { codeUpdates } from 'platform/src/codeUpdates/codeUpdates';
import type { CodeUpdateEvent } from 'platform/src/codeUpdates/codeUpdates.types';
import { createStore } from 'zustand/vanilla';

/** Code updates since the app started, for the developer tools. */
export type UpdateSmokeState = {
  downloadedHash: string;
  /** The update that has started successfully. */
  markedHash: string;
  /** Code of the last failure or rollback. */
  error: string;
};

const store = createStore<UpdateSmokeState>()(() => ({ downloadedHash: '', markedHash: '', error: '' }));

export const { getState: getUpdateSmokeState, subscribe: subscribeUpdateSmokeState } = store;

export function recordUpdateDownload(hash: string) {
  if (hash) store.setState({ downloadedHash: hash });
}

export function recordUpdateEvent({ type, data }: CodeUpdateEvent) {
  if (type === 'markSuccess') store.setState({ markedHash: String(data.currentVersion ?? '') });
  else if (type === 'rollback' || type.startsWith('error')) store.setState({ error: String(data.code || type) });
}

export const startCodeUpdates = () =>
  codeUpdates.start({ onEvent: recordUpdateEvent, onDownloaded: recordUpdateDownload });
