import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ACCENT } from './accent';
import { AI_COMIC_STATUS, type AiComicUnit, isAiComicProcessing } from './aiComicApi';

type DrawingOverlayProps = {
  status: AiComicUnit['image_status'];
  drawingText: string;
  /** Without it a failure shows no overlay. */
  failureText?: string;
  /** Shown below `failureText`. */
  children?: ReactNode;
};

/** Covers an image that is being drawn, or that has failed. */
export function DrawingOverlay({ status, drawingText, failureText, children }: DrawingOverlayProps) {
  if (isAiComicProcessing(status))
    return (
      <View style={styles.overlay}>
        <ActivityIndicator color={ACCENT} />
        <Text style={styles.text}>{drawingText}</Text>
      </View>
    );
  if (status !== AI_COMIC_STATUS.FAILED || !failureText) return null;
  return (
    <View style={styles.overlay}>
      <Text style={[styles.text, styles.failure]}>{failureText}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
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
