import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ACCENT } from './accent';
import { AI_COMIC_STATUS, type AiComicUnit, isAiComicProcessing } from './aiComicApi';

type DrawingVeilProps = {
  status: AiComicUnit['image_status'];
  /** Said while the picture is drawn. */
  drawing: string;
  /** Why there is none. Without it a failure leaves the picture as it is. */
  failure?: string;
  /** What helps after a failure. */
  children?: ReactNode;
};

/** Covers a picture that is being drawn, or that could not be. */
export function DrawingOverlay({ status, drawing, failure, children }: DrawingVeilProps) {
  if (isAiComicProcessing(status))
    return (
      <View style={styles.veil}>
        <ActivityIndicator color={ACCENT} />
        <Text style={styles.text}>{drawing}</Text>
      </View>
    );
  if (status !== AI_COMIC_STATUS.FAILED || !failure) return null;
  return (
    <View style={styles.veil}>
      <Text style={[styles.text, styles.failure]}>{failure}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(16),
    padding: rpx(16),
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), textAlign: 'center' },
  failure: { color: COLORS.danger },
});
