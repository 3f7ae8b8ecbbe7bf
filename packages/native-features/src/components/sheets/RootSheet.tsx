import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { type Ref, useImperativeHandle } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { useLayer } from '../../core/navigation/useLayer';
import { usePageContexts } from './pageContexts';
import { SheetLayer, type SheetLayerProps } from './SheetLayer';
import { CLOSED } from './snapPoints';
import { useSheetPhase } from './useSheetPhase';

export type RootSheetProps = Omit<SheetLayerProps, 'ref' | 'isOpen' | 'onDismiss' | 'onIndexChange'> & {
  ref?: Ref<SheetHandle>;
  closesOnBackKey?: boolean;
  /** The snap point at which the sheet came to rest, -1 when it has closed. */
  onIndexChange?: (index: number) => void;
};

/**
 * A sheet above all pages and the tab bar, opened and closed through its handle. Its content exists only while it
 * is open. Of the page's contexts it sees the router's and those made by `createPageContext`.
 */
export function RootSheet({ ref, closesOnBackKey = true, onIndexChange, ...layer }: RootSheetProps) {
  const { isDrawn, isOpen, motion, open, close, remove } = useSheetPhase();
  const provide = usePageContexts();
  useImperativeHandle(ref, () => ({
    show() {
      // What was typed into lies below the sheet now.
      dismissKeyboard();
      open();
    },
    hide: close,
  }));

  useLayer(
    isDrawn && {
      letsThrough: !isOpen || layer.hasBackdrop === false,
      onBack: isOpen && closesOnBackKey ? close : undefined,
      element: provide(
        <SheetLayer
          {...layer}
          ref={motion}
          isOpen={isOpen}
          onDismiss={close}
          onIndexChange={(index) => {
            if (index === CLOSED) remove();
            onIndexChange?.(index);
          }}
        />,
      ),
    },
  );
  return null;
}
