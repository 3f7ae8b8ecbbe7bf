import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { rpx } from '../core/rpx';
import { type Overlay, overlays } from './overlays/overlays';
import { useAnimatedValue } from './useAnimatedValue';

const SHORT_MS = 2000;
const FADE_MS = 150;
const BACKGROUND = '#282828';

type ToastOptions = {
  position?: 'top' | 'center' | 'bottom';
  duration?: number;
  /** Called when the toast has gone. */
  onHidden?: () => void;
};

let current: { overlay: Overlay; end: () => void } | null = null;

/** A line that shows for a moment. A new one takes the place of the one on screen. */
export function showToast(text: string, { position = 'center', duration = SHORT_MS, onHidden }: ToastOptions = {}) {
  current?.end();
  const overlay = overlays.show(<Toast text={text} position={position} />);
  const end = () => {
    clearTimeout(timer);
    overlays.hide(overlay);
    if (current?.overlay === overlay) current = null;
    onHidden?.();
  };
  const timer = setTimeout(end, duration);
  current = { overlay, end };
}

function Toast({ text, position }: { text: string; position: NonNullable<ToastOptions['position']> }) {
  const opacity = useAnimatedValue(0);
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: true }).start();
  }, [opacity]);

  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.layer, styles[position]]}>
      <Animated.View style={[styles.box, { opacity }]}>
        <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.text}>
          {text}
        </Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', paddingVertical: rpx(200), zIndex: 10001, elevation: 10001 },
  top: { justifyContent: 'flex-start' },
  center: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  box: {
    maxWidth: '80%',
    paddingHorizontal: rpx(36),
    paddingVertical: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: BACKGROUND,
  },
  text: { color: '#fff', fontSize: rpx(28), lineHeight: rpx(40), textAlign: 'center' },
});
