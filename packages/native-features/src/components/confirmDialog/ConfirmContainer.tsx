import { type ReactElement, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { getDialogCancelButtonProps } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CustomButton } from '../CustomButton';
import { LinearButton } from '../LinearButton';
import type { PointerEventsType } from '../pointerEvents';

export type ConfirmContainerProps = {
  content?: string;
  contentStyle?: StyleProp<TextStyle>;
  /** Replaces `content`. */
  renderContent?: () => ReactElement;
  confirmText?: string;
  cancelText?: string;
  showCancel?: boolean;
  onConfirm?: () => unknown;
  onCancel?: () => unknown;
  pointerEvents?: PointerEventsType;
};

export function ConfirmContainer({
  content,
  contentStyle,
  renderContent,
  confirmText,
  cancelText,
  showCancel = true,
  onConfirm,
  onCancel,
  pointerEvents = 'auto',
}: ConfirmContainerProps) {
  const [cancelButtonProps] = useState(getDialogCancelButtonProps);

  return (
    <View pointerEvents={pointerEvents} style={[StyleSheet.absoluteFill, styles.backdrop]}>
      <View role="alertdialog" aria-modal aria-label="提示" style={styles.box}>
        {renderContent?.() ?? (content ? <Text style={[styles.content, contentStyle]}>{content}</Text> : null)}
        <View style={[styles.buttons, !showCancel && styles.singleButton]}>
          {showCancel ? (
            <CustomButton
              text={cancelText || '取消'}
              width={rpx(260)}
              height={rpx(96)}
              style={cancelButtonProps.style}
              textStyle={cancelButtonProps.textStyle}
              onPress={onCancel}
            />
          ) : null}
          <LinearButton text={confirmText || '确定'} width={rpx(260)} height={rpx(96)} onPress={onConfirm} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.scrim },
  box: {
    width: rpx(630),
    alignItems: 'center',
    paddingTop: rpx(92),
    paddingBottom: rpx(48),
    paddingHorizontal: rpx(40),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.raised,
  },
  content: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(45), textAlign: 'center' },
  buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-between', marginTop: rpx(78) },
  singleButton: { justifyContent: 'center' },
});
