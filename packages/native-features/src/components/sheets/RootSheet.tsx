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
  /** Called with the index of the snap point that the sheet has reached, or -1 when it has closed. */
  onIndexChange?: (index: number) => void;
};

/**
 * A sheet above all pages and the tab bar. Its content is mounted only while the sheet is open. Of the page's contexts,
 * the content can read only the router's and those from `createPageContext`.
 */
export function RootSheet({ ref, closesOnBackKey = true, onIndexChange, ...layer }: RootSheetProps) {
  const { isMounted, isOpen, motion, open, close, remove } = useSheetPhase();
  const withPageContexts = usePageContexts();
  useImperativeHandle(ref, () => ({
    show() {
      // The focused text field is now below the sheet.
      dismissKeyboard();
      open();
    },
    hide: close,
  }));

  useLayer(
    isMounted && {
      isPassThrough: !isOpen || layer.hasBackdrop === false,
      onBack: isOpen && closesOnBackKey ? close : undefined,
      element: withPageContexts(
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
