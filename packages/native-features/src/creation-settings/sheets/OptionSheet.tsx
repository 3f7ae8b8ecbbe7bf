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
  /** Gets the working choice ready before the sheet shows it. */
  onOpen?: () => void;
  /** Hands the working choice to the page. Without it the sheet has no "确认": what it offers acts at once. */
  onConfirm?: () => void;
  canConfirm?: boolean;
  /** Stands to the left of "确认" and shares the row with it. */
  besideConfirm?: ReactNode;
};

/** The frame of all option sheets: a working choice that reaches the page only through "确认". */
export function OptionSheet({
  ref,
  onOpen,
  onConfirm,
  canConfirm = true,
  besideConfirm,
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
          {besideConfirm}
          <LinearButton
            text="确认"
            width={besideConfirm ? HALF_BUTTON_WIDTH : sheetRpx(606)}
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
