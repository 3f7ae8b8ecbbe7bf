import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { type Layer, layers } from './layers';
import { usePageKey } from './navigationStack';

/** Shows the layer above the component's page until `layer` is empty or the component unmounts. */
export function useLayer(layer?: Layer | null | false) {
  const page = usePageKey();
  const { kind, element, isPassThrough, onBack } = layer || {};
  const isOpen = Boolean(layer);
  const handlesBack = onBack !== undefined;
  const goBack = useEffectEvent(() => onBack?.());
  const id = useRef<number>(undefined);

  // With `useEffect`, a quick press would still reach the page, and text fields would lag behind the typing.
  useLayoutEffect(() => {
    if (!isOpen) return;
    id.current = layers.show({ kind }, page);
    return () => layers.hide(id.current);
  }, [isOpen, kind, page]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another `kind` or `page` creates a new, empty layer
  useLayoutEffect(() => {
    if (!isOpen || !id.current) return;
    layers.update(id.current, {
      element,
      isPassThrough,
      onBack: handlesBack ? () => goBack() : undefined,
    });
  }, [isOpen, kind, page, element, isPassThrough, handlesBack]);
}
