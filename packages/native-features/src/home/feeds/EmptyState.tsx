import { Image } from 'expo-image';
import { View } from 'react-native';
import noContent from '../../assets/images/ic_no_content.png';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { useResponsiveStyles } from '../../core/responsive';

/** In the place of a list. `onRetry` is for one that could not load. */
export function EmptyState({ onRetry }: { onRetry?: () => void }) {
  const styles = useStyles();
  return (
    <View style={styles.view}>
      <Image source={noContent} style={styles.picture} />
      <Text style={styles.text}>暂无内容</Text>
      {onRetry ? (
        <PressableDebounce accessibilityRole="button" style={styles.button} onPress={onRetry}>
          <Text style={styles.buttonText}>重新加载</Text>
        </PressableDebounce>
      ) : null}
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    view: { alignItems: 'center', gap: rpx(12), paddingTop: rpx(120) },
    picture: { width: rpx(280), height: rpx(280) },
    text: { fontSize: rpx(28), lineHeight: rpx(40), color: '#999' },
    button: {
      marginTop: rpx(28),
      paddingHorizontal: rpx(48),
      paddingVertical: rpx(18),
      borderRadius: rpx(40),
      backgroundColor: '#303136',
    },
    buttonText: { fontSize: rpx(28), lineHeight: rpx(40), color: '#fff' },
  }));
