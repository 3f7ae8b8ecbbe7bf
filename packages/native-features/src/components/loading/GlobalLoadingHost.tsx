import { useSyncExternalStore } from 'react';
import { useLayer } from '../../core/pages/useLayer';
import { letsTouchesThrough } from '../pointerEvents';
import { type GlobalLoadingProps, globalLoadingStore } from './GlobalLoading';
import { LoadingOverlay } from './LoadingOverlay';

/** Back ends the wait or leaves the page, where the card offers that. Otherwise whoever waits learns how it went. */
function getWayBack({ onCancel, canGoback, onGoback, pointerEvents }: GlobalLoadingProps) {
  if (onCancel) return onCancel;
  return canGoback || letsTouchesThrough(pointerEvents) ? onGoback : () => {};
}

/** Shows the cards of `GlobalLoading`. */
export function GlobalLoadingHost() {
  const card = useSyncExternalStore(globalLoadingStore.subscribe, globalLoadingStore.getSnapshot);
  useLayer(
    card && {
      kind: 'card',
      letsThrough: letsTouchesThrough(card.pointerEvents),
      onBack: getWayBack(card),
      element: <LoadingOverlay {...card} contentContainerStyle={undefined} />,
    },
  );
  return null;
}
