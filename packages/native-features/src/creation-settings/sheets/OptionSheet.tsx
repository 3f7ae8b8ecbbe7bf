import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { BottomSheet, type BottomSheetProps } from '../../components/sheets/BottomSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { getDialogsConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { sheetRpx } from './sheetRpx';

export type OptionSheetProps = Pick<
  BottomSheetProps,
  'title' | 'titleAccessory' | 'contentContainerStyle' | 'onHide' | 'children'
> & {
  ref?: Ref<SheetHandle>;
  /** Called before the sheet is shown. Resets the draft to the page's settings. */
  onOpen?: () => void;
  /** Passes the draft to the page. Without it there is no button 确认, and changes apply at once. */
  onConfirm?: () => void;
  canConfirm?: boolean;
  /** Shown to the left of 确认. */
  secondaryButton?: ReactNode;
};

/** The base of all option sheets. The user edits a draft, which only 确认 passes to the page. */
export function OptionSheet({
  ref,
  onOpen,
  onConfirm,
  canConfirm = true,
  secondaryButton,
  children,
  ...sheetProps
}: OptionSheetProps) {
  const { sheet, hide } = useForwardedSheet(ref, onOpen);
  function confirm() {
    hide();
    onConfirm?.();
  }

  const Sheet = getDialogsConfig().BottomSheetComponent ?? BottomSheet;
  return (
    <Sheet ref={sheet} {...sheetProps}>
      {children}
      {onConfirm ? (
        <View style={styles.buttons}>
          {secondaryButton}
          <LinearButton
            text="确认"
            width={secondaryButton ? HALF_BUTTON_WIDTH : sheetRpx(606)}
            height={sheetRpx(90)}
            disabled={!canConfirm}
            onPress={confirm}
          />
        </View>
      ) : null}
    </Sheet>
  );
}

export const HALF_BUTTON_WIDTH = sheetRpx(312);

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: sheetRpx(46),
    paddingTop: sheetRpx(62),
    paddingBottom: sheetRpx(40),
  },
});
