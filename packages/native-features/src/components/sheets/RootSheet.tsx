import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { useBackKey } from '../../core/useBackKey';
import { type Overlay, overlays } from '../overlays/overlays';
import { useIsPageFocused, usePageContexts } from './pageContexts';
import { SheetLayer, type SheetLayerProps } from './SheetLayer';
import { CLOSED } from './snapPoints';
import { useSheetPhase } from './useSheetPhase';

export type RootSheetProps = Omit<SheetLayerProps, 'ref' | 'isOpen' | 'onDismiss' | 'onIndexChange'> & {
  ref?: Ref<SheetHandle>;
  closesOnBackKey?: boolean;
  /** The snap point at which the sheet came to rest, -1 when it has closed. */
  onIndexChange?: (index: number) => void;
};

/** Keeps an element above all pages for as long as the calling component gives one. */
function useOverlay(element: ReactNode) {
  const overlay = useRef<Overlay>(null);
  // In a layout effect the element is drawn before the screen is, so that a text field in it keeps up with typing.
  useLayoutEffect(() => {
    if (element && overlay.current) overlays.update(overlay.current, element);
    else if (element) overlay.current = overlays.show(element);
    else if (overlay.current) {
      overlays.hide(overlay.current);
      overlay.current = null;
    }
  }, [element]);
  useLayoutEffect(
    () => () => {
      if (overlay.current) overlays.hide(overlay.current);
      overlay.current = null;
    },
    [],
  );
}

/**
 * A sheet above all pages and the tab bar, opened and closed through its handle. Its content exists only while it
 * is open. Of the page's contexts it sees the router's and those made by `createPageContext`.
 */
export function RootSheet({ ref, closesOnBackKey = true, onIndexChange, ...layer }: RootSheetProps) {
  const { isDrawn, isOpen, motion, open, close, remove } = useSheetPhase();
  const isFocused = useIsPageFocused();
  const provide = usePageContexts();
  useImperativeHandle(ref, () => ({
    show() {
      // What was typed into lies below the sheet now.
      dismissKeyboard();
      open();
    },
    hide: close,
  }));
  useBackKey(isOpen && isFocused && closesOnBackKey, close);

  useOverlay(
    isDrawn
      ? provide(
          // Under a page that covers its own, the sheet waits unseen.
          <View pointerEvents="box-none" style={isFocused ? StyleSheet.absoluteFill : styles.covered}>
            <SheetLayer
              {...layer}
              ref={motion}
              role="dialog"
              isOpen={isOpen}
              onDismiss={close}
              onIndexChange={(index) => {
                if (index === CLOSED) remove();
                onIndexChange?.(index);
              }}
            />
          </View>,
        )
      : null,
  );
  return null;
}

const styles = StyleSheet.create({ covered: { display: 'none' } });
