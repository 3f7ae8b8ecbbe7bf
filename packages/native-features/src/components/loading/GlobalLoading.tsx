import { type Layer, layers, useLayerStore } from '../../core/navigation/layers';
import { letsTouchesThrough } from '../pointerEvents';
import { LoadingOverlay, type LoadingOverlayProps } from './LoadingOverlay';

export { PointerEventsType } from '../pointerEvents';

const RESULT_MS = 2000;

export type GlobalLoadingProps = LoadingOverlayProps & {
  /** In milliseconds. Cards about a result go away by themselves, others only when this is given. */
  duration?: number;
};

type Request = GlobalLoadingProps | string | number | false | null;

/** Back ends the wait or leaves the page, where the card offers that. Otherwise whoever waits learns how it went. */
function getWayBack({ onCancel, canGoback, onGoback, pointerEvents }: LoadingOverlayProps) {
  if (onCancel) return onCancel;
  return canGoback || letsTouchesThrough(pointerEvents) ? onGoback : () => {};
}

export const toLayer = (card: LoadingOverlayProps): Layer => ({
  kind: 'card',
  letsThrough: letsTouchesThrough(card.pointerEvents),
  onBack: getWayBack(card),
  element: <LoadingOverlay {...card} contentContainerStyle={undefined} />,
});

let sharedCard: number | undefined;

/** A loading card above a page and what is open there, for any code. While it shows, the user stays on the page. */
export const GlobalLoading = {
  /** Pair it with `hide()`. Whoever calls it next replaces the card. */
  show(request?: Request) {
    layers.hide(sharedCard);
    sharedCard = GlobalLoading.acquire(request);
    return sharedCard;
  },
  /** For work that may overlap with other work: pass the key to `hide` when it has ended, also when it failed. */
  acquire(request?: Request) {
    const { duration, ...card } = request && typeof request === 'object' ? request : { title: String(request || '') };
    const isResult = card.type === 'success' || card.type === 'fail';
    const key = layers.show(toLayer(card));
    const lifetime = duration || (isResult ? RESULT_MS : 0);
    if (lifetime > 0) setTimeout(() => layers.hide(key), lifetime);
    return key;
  },
  hide: (key = sharedCard) => layers.hide(key),
  hideAll() {
    for (const { kind, id } of useLayerStore.getState().layers) if (kind === 'card') layers.hide(id);
  },
};
