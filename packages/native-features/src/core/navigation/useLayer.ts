import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { type Layer, layers } from './layers';
import { useOwnPage } from './navigationStack';

/** Puts something above the page of the calling component, for as long as the component gives it. */
export function useLayer(layer?: Layer | null | false) {
  const page = useOwnPage();
  const { kind, element, letsThrough, onBack } = layer || {};
  const isOpen = Boolean(layer);
  const takesBack = onBack !== undefined;
  const goBack = useEffectEvent(() => onBack?.());
  const id = useRef<number>(undefined);

  // Before the screen is drawn: a quick press must not slip through to the page, and a text field keeps up with typing.
  useLayoutEffect(() => {
    if (!isOpen) return;
    id.current = layers.show({ kind }, page);
    return () => layers.hide(id.current);
  }, [isOpen, kind, page]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a layer that was shown anew has to be filled anew
  useLayoutEffect(() => {
    if (!isOpen || !id.current) return;
    layers.update(id.current, { element, letsThrough, onBack: takesBack ? () => goBack() : undefined });
  }, [isOpen, kind, page, element, letsThrough, takesBack]);
}
