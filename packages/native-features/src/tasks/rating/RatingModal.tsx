/*
 * Shows a dialog that asks for a store rating and tells the caller how it ended. Both buttons hide
 * the sheet, and the sheet's `onHide` leads to `close`, which decides between like and dislike.
 * The two paths share the `isLiked` flag, which has to be set before the sheet is hidden.
 */
import { type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../components/CustomButton';
import { LinearButton } from '../../components/LinearButton';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { Text } from '../../components/Text';
import { getAppName, getDialogsConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { bang } from '../../core/reports/bang';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { getPhoneBrand, navigateToAppStore } from './navigateToAppStore';

type RatingModalProps = {
  ref?: Ref<SheetHandle>;
  onLike?: () => void;
  /** Called if the dialog closes without a press on "喜欢". */
  onDislike?: () => void;
};

/**
 * If the brand cannot be found, the report is still sent, with an empty column.
 */
async function report(actionID: 'show' | 'click') {
  const brand = await getPhoneBrand().catch(() => '');
  bang({ actionID, type: 'comment', pageName: 'home', column1: brand });
}

/** Asks whether the user likes the app. If so, opens the app store. */
export function RatingModal({ ref, onLike, onDislike }: RatingModalProps) {
  // A ref, because `close` must see the new value at once, without waiting for a render.
  const isLiked = useRef(false);
  const { sheet } = useForwardedSheet(ref);
  // A configured sheet has to call `onHide`, otherwise a dislike goes unnoticed and the flag is
  // not reset.
  const Sheet = getDialogsConfig().ModalSheetComponent ?? ModalSheet;

  function like() {
    isLiked.current = true;
    // Not awaited, so looking up the brand does not delay the closing.
    void report('click');
    sheet.current?.hide();
    void navigateToAppStore();
    onLike?.();
  }
  function close() {
    if (!isLiked.current) onDislike?.();
    // The dialog can be shown again while mounted. A flag left at true would swallow the next
    // dislike.
    isLiked.current = false;
  }
  return (
    <Sheet
      ref={sheet}
      title="您是否喜欢这款APP？"
      showClose={false}
      overlayStyle={styles.backdrop}
      onShow={() => report('show')}
      onHide={close}
    >
      <Text style={styles.text}>
        如在使用中觉得满意，麻烦动动发财的小手给我们{getAppName()}
        点个五星好评，非常感谢！有不满意的地方也欢迎反馈，我们将持续优化升级产品！
      </Text>
      <View style={styles.buttons}>
        <CustomButton
          text="一般/不喜欢"
          width={rpx(240)}
          style={styles.dislikeButton}
          onPress={() => sheet.current?.hide()}
        />
        <View style={styles.likeButton}>
          <LinearButton text="喜欢" width="100%" onPress={like} />
        </View>
      </View>
    </Sheet>
  );
}

/**
 * The like button takes the width that the fixed 240 of the other button and the gap of 22 leave
 * over.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: COLORS.scrim },
  text: { flex: 1, color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44) },
  buttons: { flexDirection: 'row', gap: rpx(22), marginTop: rpx(32) },
  dislikeButton: { backgroundColor: COLORS.glass },
  likeButton: { flex: 1 },
});
