import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { Picture } from 'platform/src/picture/Picture';
import { type ReactNode, useEffect } from 'react';
import {
  type ColorValue,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import defaultBackground from '../../assets/images/dialog/dialog_bg_normal.png';
import { getDialogsConfig } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { reserveCenter } from '../../core/toast';
import { DialogCloseIcon } from '../icons';
import { Layer, type LayerProps } from '../layers/Layer';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';
import { useKeyboardHeight } from './useKeyboardHeight';

export type DialogProps = {
  /** One line. */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  overlayStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  backgroundImage?: ImageSourcePropType;
  showClose?: boolean;
  closeColor?: ColorValue;
  /** A tap beside the dialog closes it. */
  hideOnPress?: boolean;
  /** Screen readers read the elements of the dialog one by one. */
  exposeChildrenToAccessibility?: boolean;
  children?: ReactNode;
};

type DialogLayerProps = DialogProps &
  Pick<LayerProps, 'kind' | 'motion' | 'onShow'> & {
    /** Called by the close button, the backdrop and the back key. */
    onDismiss: () => void;
  };

/** A dialog in the middle of the dimmed screen. It is open while it is mounted. */
export function DialogLayer({
  kind,
  motion,
  onShow,
  title = '',
  titleStyle,
  overlayStyle,
  contentContainerStyle,
  backgroundImage = getDialogsConfig().normalBackgroundSource,
  showClose = true,
  closeColor = '#CECFD3',
  hideOnPress = true,
  exposeChildrenToAccessibility = true,
  onDismiss,
  children,
}: DialogLayerProps) {
  const keyboardHeight = useKeyboardHeight();
  // Screen readers read all texts in a focusable element at once.
  const isFocusable = !exposeChildrenToAccessibility;
  useEffect(reserveCenter, []);
  function pressBackdrop() {
    dismissKeyboard();
    if (hideOnPress) onDismiss();
  }

  return (
    <Layer kind={kind} motion={motion} onBack={onDismiss} onShow={onShow}>
      <PressableDebounce
        testID="dialog-backdrop"
        accessible={isFocusable}
        focusable={isFocusable}
        activeOpacity={1}
        style={[styles.backdrop, { paddingBottom: keyboardHeight }, overlayStyle]}
        onPress={pressBackdrop}
      >
        <View style={styles.spacer} />
        <Pressable
          accessible={isFocusable}
          tabIndex={isFocusable ? 0 : -1}
          style={[styles.box, backgroundImage ? null : styles.defaultBox, contentContainerStyle]}
          onPress={dismissKeyboard}
        >
          <Picture source={backgroundImage ?? defaultBackground} contentFit="fill" />
          <View style={styles.content}>
            {title ? (
              <Text numberOfLines={1} accessibilityRole="header" style={[styles.title, titleStyle]}>
                {title}
              </Text>
            ) : null}
            {children}
          </View>
        </Pressable>
        <View style={styles.spacer}>
          {showClose ? (
            <PressableDebounce
              accessibilityRole="button"
              accessibilityLabel="关闭"
              hitSlop={rpx(20)}
              style={styles.close}
              onPress={onDismiss}
            >
              <DialogCloseIcon width={rpx(52)} height={rpx(52)} color={closeColor} />
            </PressableDebounce>
          ) : null}
        </View>
      </PressableDebounce>
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', backgroundColor: COLORS.scrim },
  spacer: { flex: 1 },
  box: {
    width: rpx(638),
    minHeight: rpx(543),
    paddingTop: rpx(127),
    paddingHorizontal: rpx(36),
    paddingBottom: rpx(38),
    overflow: 'hidden',
  },
  // The colour of the background image, visible until the image has loaded.
  defaultBox: { backgroundColor: COLORS.sheet, borderRadius: rpx(36) },
  // Not `flex: 1`: phones ignore it in a box with a minimum height, and cut off longer content.
  content: { flexGrow: 1, flexShrink: 1 },
  title: {
    width: '100%',
    height: rpx(48),
    marginBottom: rpx(30),
    textAlign: 'center',
    fontSize: rpx(TEXT_SIZES.title),
    lineHeight: rpx(48),
    fontWeight: 'bold',
    color: 'rgba(255, 255, 255, 0.9)',
  },
  close: { marginTop: rpx(64) },
});
