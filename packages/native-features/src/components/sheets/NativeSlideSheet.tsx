import { Window } from 'platform/src/window/Window';
import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SheetHandle } from '../../core/config.types';
import { useResponsiveWindow } from '../../core/responsive';
import { useBackKey } from '../../core/useBackKey';
import { OverlayHost } from '../overlays/overlays';
import { SheetLayer, sheetBackground } from './SheetLayer';
import { CLOSED } from './snapPoints';
import { useSheetPhase } from './useSheetPhase';

type NativeSlideSheetProps = {
  ref?: Ref<SheetHandle>;
  fullScreen?: boolean;
  /** A tap above the sheet closes it. */
  hideOnPress?: boolean;
  /** The share of the window's height that the sheet may take. */
  maxHeightRatio?: number;
  backgroundStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** The sheet keeps above the keyboard. */
  keyboardAware?: boolean;
  enableBackHandler?: boolean;
  /** Called when the sheet starts to slide in. */
  onShow?: () => void;
  /** Called when the sheet starts to slide out. */
  onHide?: () => void;
  children?: ReactNode;
};

/** A plain sheet in a window of its own. */
export function NativeSlideSheet({
  ref,
  fullScreen = false,
  hideOnPress = true,
  maxHeightRatio = 0.9,
  backgroundStyle,
  contentContainerStyle,
  keyboardAware = false,
  enableBackHandler = true,
  onShow,
  onHide,
  children,
}: NativeSlideSheetProps) {
  const { height } = useResponsiveWindow();
  const { top, bottom } = useSafeAreaInsets();
  const { isDrawn, isOpen, motion, open, close, remove } = useSheetPhase();

  function show() {
    open();
    onShow?.();
  }
  function hide() {
    if (fullScreen) remove();
    else close();
    onHide?.();
  }
  // The sheet is still there while it slides out, but it has been closed already.
  const hideOnce = () => {
    if (isOpen) hide();
  };
  useImperativeHandle(ref, () => ({ show, hide }));
  useBackKey(isOpen && enableBackHandler, hide);

  return (
    <Window visible={isDrawn} animation={fullScreen ? 'slide' : 'none'} onRequestClose={hideOnce}>
      {fullScreen ? (
        <View
          style={[
            styles.fullScreen,
            { paddingTop: top, paddingBottom: bottom },
            backgroundStyle ?? styles.fullBackground,
            contentContainerStyle,
          ]}
        >
          {children}
        </View>
      ) : (
        <SheetLayer
          ref={motion}
          isOpen={isOpen}
          canDragClosed={false}
          fades
          followsKeyboard={keyboardAware}
          topGap={top}
          panelStyle={[
            { maxHeight: height * maxHeightRatio - top, paddingBottom: bottom },
            backgroundStyle ?? sheetBackground,
            contentContainerStyle,
          ]}
          onDismiss={() => {
            if (hideOnPress) hideOnce();
          }}
          onIndexChange={(index) => {
            if (index === CLOSED) remove();
          }}
        >
          {children}
        </SheetLayer>
      )}
      {isDrawn ? <OverlayHost /> : null}
    </Window>
  );
}

const styles = StyleSheet.create({
  fullScreen: { width: '100%', height: '100%' },
  fullBackground: { backgroundColor: '#1E2022' },
});
