import { type Layer, layers, useLayerStore } from '../../core/navigation/layers';
import { isPassThrough } from '../pointerEvents';
import { LoadingOverlay, type LoadingOverlayProps } from './LoadingOverlay';

export { PointerEventsType } from '../pointerEvents';

const RESULT_MS = 2000;

export type GlobalLoadingProps = LoadingOverlayProps & {
  /** Milliseconds. By default, only cards of type `success` and `fail` disappear by themselves. */
  duration?: number;
};

type CardOptions = GlobalLoadingProps | string | number | false | null;

/** The back key cancels, leaves the page, or does nothing. Undefined: the layer or page below handles it. */
function getOnBack({ onCancel, canGoback, onGoback, pointerEvents }: LoadingOverlayProps) {
  if (onCancel) return onCancel;
  return canGoback || isPassThrough(pointerEvents) ? onGoback : () => {};
}

export const toLayer = (card: LoadingOverlayProps): Layer => ({
  kind: 'card',
  isPassThrough: isPassThrough(card.pointerEvents),
  onBack: getOnBack(card),
  element: <LoadingOverlay {...card} contentContainerStyle={undefined} />,
});

let sharedKey: number | undefined;

/** Shows loading cards above the current page, from any code. By default a card also blocks going back. */
export const GlobalLoading = {
  /** Shows the shared card until `hide()` is called. The next call replaces the card. */
  show(options?: CardOptions) {
    layers.hide(sharedKey);
    sharedKey = GlobalLoading.acquire(options);
    return sharedKey;
  },
  /** Shows a separate card, for actions that can overlap. Pass the returned key to `hide`, also after an error. */
  acquire(options?: CardOptions) {
    const { duration, ...card } = options && typeof options === 'object' ? options : { title: String(options || '') };
    const isResult = card.type === 'success' || card.type === 'fail';
    const key = layers.show(toLayer(card));
    const durationMs = duration || (isResult ? RESULT_MS : 0);
    if (durationMs > 0) setTimeout(() => layers.hide(key), durationMs);
    return key;
  },
  hide: (key = sharedKey) => layers.hide(key),
  hideAll() {
    for (const { kind, id } of useLayerStore.getState().layers) if (kind === 'card') layers.hide(id);
  },
};
