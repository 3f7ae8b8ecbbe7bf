import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';

type MediaFailedProps = {
  kind?: '视频' | '图片';
  reason?: string;
  /** While its promise is pending, a spinner is shown. */
  onRetry: () => void | Promise<void>;
};

/** Covers a video or image that failed to load. */
export function MediaFailed({ kind = '视频', reason = `${kind}没有加载出来`, onRetry }: MediaFailedProps) {
  const [isRetrying, setRetrying] = useState(false);
  async function retry() {
    setRetrying(true);
    await onRetry();
    setRetrying(false);
  }
  return (
    <View style={styles.container}>
      {isRetrying ? (
        <ActivityIndicator color={COLORS.text} />
      ) : (
        <>
          <Text style={styles.reason}>{reason}</Text>
          <PressableDebounce accessibilityRole="button" style={styles.button} onPress={retry}>
            <Text style={styles.label}>重新加载{kind}</Text>
          </PressableDebounce>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(28),
    padding: rpx(16),
    // Keeps the text readable above a cover image.
    backgroundColor: COLORS.scrim,
  },
  reason: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), textAlign: 'center' },
  button: {
    height: rpx(88),
    justifyContent: 'center',
    paddingHorizontal: rpx(40),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
  label: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold' },
});
