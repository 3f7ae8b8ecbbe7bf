import { useSyncExternalStore } from 'react';
import { useLayer } from '../../core/useLayer';
import { type GlobalLoadingProps, globalLoadingStore } from './GlobalLoading';
import { LoadingOverlay } from './LoadingOverlay';

/** Back ends the wait or leaves the page, where the card offers that. Otherwise whoever waits learns how it went. */
function getWayBack({ onCancel, canGoback, onGoback, pointerEvents = 'auto' }: GlobalLoadingProps) {
  if (onCancel) return onCancel;
  const isHeld = !canGoback && (pointerEvents === 'auto' || pointerEvents === 'box-only');
  return isHeld ? () => {} : onGoback;
}

/** Shows the cards of `GlobalLoading`. */
export function GlobalLoadingHost() {
  const card = useSyncExternalStore(globalLoadingStore.subscribe, globalLoadingStore.getSnapshot);
  useLayer(
    card && {
      kind: 'card',
      onBack: getWayBack(card),
      element: <LoadingOverlay {...card} contentContainerStyle={undefined} />,
    },
  );
  return null;
}
