import { Picture } from 'platform/src/picture/Picture';
import type { ReactNode, Ref } from 'react';
import {
  type DimensionValue,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveWindow } from '../../core/theme/responsive';
import { rpx } from '../../core/theme/rpx';
import { CloseIcon } from '../icons';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';
import { RootSheet } from './RootSheet';
import { sheetBackground } from './SheetLayer';
import { CLOSED } from './snapPoints';
import { useForwardedSheet } from './useForwardedSheet';

export type BottomSheetProps = {
  ref?: Ref<SheetHandle>;
  title?: string;
  /** For screen readers. */
  label?: string;
  /** Shown to the right of the title. */
  titleAccessory?: ReactNode;
  headerStyle?: StyleProp<ViewStyle>;
  showClose?: boolean;
  /** For screen readers. */
  closeLabel?: string;
  closeIconPosition?: 'left' | 'right';
  closeIconSource?: ImageSourcePropType;
  /** The user can close the sheet by tapping the backdrop or dragging the sheet down. */
  hideOnPress?: boolean;
  showHandle?: boolean;
  fullScreen?: boolean;
  /** Maximum height as a share of the window's height. */
  maxHeightRatio?: number;
  backgroundStyle?: StyleProp<ViewStyle>;
  /** Heights in percent are shares of the window's height. */
  contentContainerStyle?: StyleProp<ViewStyle>;
  enableBackHandler?: boolean;
  /** Has no effect, like `keyboardBehavior`: the sheet always stays above the keyboard. */
  keyboardAware?: boolean;
  keyboardBehavior?: 'interactive' | 'extend';
  /** Called after the opening animation. */
  onShow?: () => void;
  /** Called after the closing animation. */
  onHide?: () => void;
  children?: ReactNode;
};

/** Converts heights in percent of the window to pixels. React Native would relate them to the parent view. */
export function resolveHeights(style: StyleProp<ViewStyle>, windowHeight: number): ViewStyle {
  const { height, minHeight, maxHeight, ...rest } = StyleSheet.flatten(style) ?? {};
  const resolve = (size: DimensionValue | undefined) =>
    typeof size === 'string' && size.endsWith('%') ? (windowHeight * Number.parseFloat(size)) / 100 : size;
  return { ...rest, height: resolve(height), minHeight: resolve(minHeight), maxHeight: resolve(maxHeight) };
}

/** The standard sheet, which slides up from the bottom edge. */
export function BottomSheet({
  ref,
  title = '',
  label = title || undefined,
  titleAccessory,
  headerStyle,
  showClose = true,
  closeLabel = '关闭',
  closeIconPosition = 'right',
  closeIconSource,
  hideOnPress = true,
  showHandle = false,
  fullScreen = false,
  maxHeightRatio = 0.9,
  backgroundStyle,
  contentContainerStyle,
  enableBackHandler = true,
  onShow,
  onHide,
  children,
}: BottomSheetProps) {
  const { height } = useResponsiveWindow();
  const { top, bottom } = useSafeAreaInsets();
  const { sheet, hide } = useForwardedSheet(ref);

  return (
    <RootSheet
      ref={sheet}
      label={label}
      hasBackdrop={hideOnPress}
      canDragClosed={hideOnPress}
      closesOnBackKey={enableBackHandler}
      topGap={fullScreen ? 0 : top}
      panelStyle={[
        fullScreen ? styles.fullPanel : { maxHeight: height * maxHeightRatio - top },
        backgroundStyle ?? (fullScreen ? styles.fullBackground : sheetBackground),
      ]}
      handle={showHandle ? <View style={styles.handle} /> : null}
      onIndexChange={(index) => (index === CLOSED ? onHide?.() : onShow?.())}
    >
      <View
        style={[
          styles.content,
          { paddingTop: fullScreen ? top : 0, paddingBottom: bottom },
          fullScreen ? [styles.fullPanel, contentContainerStyle] : resolveHeights(contentContainerStyle, height),
        ]}
      >
        {title || showClose || titleAccessory ? (
          <View style={[styles.header, titleAccessory ? styles.tightHeader : null, headerStyle]}>
            <View style={styles.titleRow}>
              {titleAccessory ? <View style={styles.slot} /> : null}
              <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              {titleAccessory ? <View style={styles.slot}>{titleAccessory}</View> : null}
              {showClose ? (
                <PressableDebounce
                  accessibilityRole="button"
                  accessibilityLabel={closeLabel}
                  style={[styles.close, closeIconPosition === 'left' ? styles.closeLeft : styles.closeRight]}
                  onPress={hide}
                >
                  {closeIconSource ? (
                    <Picture source={closeIconSource} style={styles.closeImage} />
                  ) : (
                    <CloseIcon width={CLOSE_SIZE} height={CLOSE_SIZE} color="#989898" />
                  )}
                </PressableDebounce>
              ) : null}
            </View>
          </View>
        ) : null}
        {children}
      </View>
    </RootSheet>
  );
}

const CLOSE_SIZE = rpx(72);

const styles = StyleSheet.create({
  fullBackground: { backgroundColor: '#1E2022' },
  fullPanel: { height: '100%' },
  handle: {
    alignSelf: 'center',
    width: rpx(72),
    height: rpx(8),
    marginTop: rpx(16),
    borderRadius: rpx(RADII.pill),
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  content: { width: '100%', flexGrow: 1, flexShrink: 1 },
  header: { paddingTop: rpx(52), paddingBottom: rpx(40) },
  tightHeader: { paddingTop: rpx(32), paddingBottom: rpx(20) },
  titleRow: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(96),
  },
  slot: { width: rpx(88), height: rpx(88), alignItems: 'center', justifyContent: 'center' },
  title: {
    flexShrink: 1,
    height: rpx(48),
    fontSize: rpx(TEXT_SIZES.title),
    lineHeight: rpx(48),
    fontWeight: 'bold',
    color: COLORS.text,
  },
  close: {
    position: 'absolute',
    top: '50%',
    width: CLOSE_SIZE,
    height: CLOSE_SIZE,
    marginTop: -CLOSE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeLeft: { left: rpx(21) },
  closeRight: { right: rpx(21) },
  closeImage: { width: rpx(32), height: rpx(32) },
});
