import type { Ref } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CustomButton } from '../CustomButton';
import { pressBack } from '../Header';
import { FailIcon, SuccessIcon } from '../icons';
import { overridable } from '../overrides';
import { PressableDebounce } from '../PressableDebounce';
import type { PointerEventsType } from '../pointerEvents';
import { LoadingIndicator } from './LoadingIndicator';

export type LoadingOverlayProps = {
  title?: string;
  type?: 'loading' | 'success' | 'fail';
  pointerEvents?: PointerEventsType;
  /** Lets the user leave the page while the card covers its back button. */
  canGoback?: boolean;
  /** Called instead of going back. */
  onGoback?: () => void;
  /** Adds a cancel button. Going back calls it too. */
  onCancel?: () => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

const blockTouch = () => true;

/** A dark card in the middle of the screen that shows progress or a result. */
export const LoadingOverlay = (card: LoadingOverlayProps) => <Card ref={show} {...card} />;

/** A host app's card is hidden until `show` is called. */
const show = (card: SheetHandle | null) => card?.show();

const Card = overridable('LoadingComp', DefaultCard);

function DefaultCard({
  title,
  type,
  pointerEvents = 'auto',
  canGoback = false,
  onGoback,
  onCancel,
  contentContainerStyle,
}: LoadingOverlayProps & { ref?: Ref<SheetHandle> }) {
  return (
    <View
      pointerEvents={pointerEvents}
      onStartShouldSetResponder={blockTouch}
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      <View style={[styles.card, contentContainerStyle]}>
        <StateIcon type={type} />
        {title ? (
          <Text accessibilityLiveRegion="polite" style={styles.title}>
            {title}
          </Text>
        ) : null}
        {onCancel ? (
          <CustomButton
            text="取消"
            width={rpx(180)}
            height={rpx(64)}
            style={styles.cancel}
            textStyle={styles.cancelText}
            onPress={onCancel}
          />
        ) : null}
      </View>
      {canGoback || onCancel ? <BackArea onPress={onCancel ?? onGoback ?? pressBack} /> : null}
    </View>
  );
}

function StateIcon({ type }: Pick<LoadingOverlayProps, 'type'>) {
  if (type === 'success') return <SuccessIcon width={rpx(64)} height={rpx(64)} color={COLORS.text} />;
  if (type === 'fail') return <FailIcon width={rpx(64)} height={rpx(64)} color={COLORS.text} />;
  return <LoadingIndicator style={styles.indicator} />;
}

/** An invisible button that covers the back button of the page's header. */
function BackArea({ onPress }: { onPress: () => void }) {
  const { top } = useSafeAreaInsets();
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel="返回"
      onPress={onPress}
      style={[styles.back, { top: top + rpx(3) }]}
    />
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  card: {
    maxWidth: '72%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: rpx(30),
    paddingBottom: rpx(20),
    paddingHorizontal: rpx(30),
    borderRadius: rpx(RADII.card),
    backgroundColor: '#37363C',
  },
  indicator: { width: rpx(70), height: rpx(70) },
  title: {
    marginTop: rpx(10),
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(40),
    textAlign: 'center',
  },
  cancel: { marginTop: rpx(20), marginBottom: rpx(10), backgroundColor: COLORS.glass },
  cancelText: { fontSize: rpx(TEXT_SIZES.body), fontWeight: 'normal' },
  back: { position: 'absolute', left: rpx(15), width: rpx(88), height: rpx(88) },
});
