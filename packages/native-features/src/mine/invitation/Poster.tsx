import { Picture } from 'platform/src/picture/Picture';
import type { Ref } from 'react';
import { Image, StyleSheet, View, type ViewInstance } from 'react-native';
import posterBackground from '../../assets/images/mine/invite_poster.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII } from '../../core/theme/designTokens';
import type { QrCode } from './usePoster';

export const POSTER_WIDTH = 684;
export const POSTER_HEIGHT = 930;

type PosterProps = {
  ref: Ref<ViewInstance>;
  width: number;
  inviteCode: string;
  /** Set if the invitation code failed to load. */
  retryCode?: () => void;
  qr: QrCode;
};

/** The invitation for friends, with the user's invitation code and a QR code that leads to the app. */
export function Poster({ ref, width, inviteCode, retryCode, qr }: PosterProps) {
  const styles = createStyles(width / POSTER_WIDTH);
  return (
    <View ref={ref} testID="invitation-poster" collapsable={false} style={styles.poster}>
      <Picture source={posterBackground} contentFit="fill" style={styles.background} />
      <View style={styles.foot}>
        <PressableDebounce
          accessibilityRole={retryCode && 'button'}
          disabled={!retryCode}
          hitSlop={20}
          onPress={retryCode}
        >
          <Text style={styles.codeLine}>
            邀请码: <Text style={styles.code}>{retryCode ? '加载失败，点击重试' : inviteCode}</Text>
          </Text>
        </PressableDebounce>
        <PressableDebounce
          accessibilityRole={qr.status === 'failed' ? 'button' : undefined}
          disabled={qr.status !== 'failed'}
          onPress={qr.load}
          style={[styles.card, qr.status === 'ready' ? null : styles.emptyCard]}
        >
          {qr.status === 'ready' ? null : (
            <Text style={styles.hint}>{qr.status === 'failed' ? '加载失败' : '加载中...'}</Text>
          )}
          {qr.uri && qr.status !== 'failed' ? (
            // Not a `Picture`, as its pixels may be missing in snapshots on Android.
            <Image
              source={{ uri: qr.uri }}
              accessibilityLabel="邀请二维码"
              fadeDuration={0}
              onLoad={qr.onLoad}
              onError={qr.onError}
              style={styles.qr}
            />
          ) : null}
        </PressableDebounce>
      </View>
    </View>
  );
}

/** `unit`: pixels per design unit, so that everything scales with the poster. */
const createStyles = (unit: number) =>
  StyleSheet.create({
    // A fractional height would leave a semi-transparent edge in the saved image.
    poster: { width: POSTER_WIDTH * unit, height: Math.round(POSTER_HEIGHT * unit), overflow: 'hidden' },
    background: { position: 'absolute', width: '100%', height: '100%' },
    foot: {
      position: 'absolute',
      left: 20 * unit,
      right: 20 * unit,
      bottom: 40 * unit,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
    },
    codeLine: {
      marginLeft: 13 * unit,
      color: 'rgba(255, 255, 255, 0.7)',
      fontSize: 22 * unit,
      lineHeight: 44 * unit,
      textShadowColor: 'rgba(0, 0, 0, 0.5)',
      textShadowOffset: { width: 0, height: unit },
      textShadowRadius: 4 * unit,
    },
    code: { color: COLORS.text, fontSize: 32 * unit, fontWeight: 'bold' },
    card: {
      width: 114 * unit,
      height: 114 * unit,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADII.badge * unit,
      backgroundColor: '#fff',
    },
    emptyCard: { width: 140 * unit, height: 140 * unit },
    hint: { color: COLORS.dimText, fontSize: 20 * unit, lineHeight: 28 * unit },
    qr: { position: 'absolute', top: 4 * unit, left: 4 * unit, width: 106 * unit, height: 106 * unit },
  });
