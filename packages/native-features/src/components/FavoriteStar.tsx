import { Picture } from 'platform/src/picture/Picture';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import star from '../assets/images/ic_star.png';
import activeStar from '../assets/images/ic_star_active.png';
import { useResponsiveStrategies } from '../core/theme/responsive';
import { PressableDebounce } from './PressableDebounce';

type FavoriteStarProps = {
  isFavorite: boolean;
  /** Without it the star is not a button. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

export function FavoriteStar({ isFavorite, onPress, style }: FavoriteStarProps) {
  const { rpx } = useResponsiveStrategies().fixedContent;
  const size = { width: rpx(34), height: rpx(34) };
  const image = <Picture source={isFavorite ? activeStar : star} style={size} />;
  if (!onPress)
    return (
      <View pointerEvents="none" aria-label={isFavorite ? '已收藏' : undefined} style={[size, style]}>
        {image}
      </View>
    );
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel={isFavorite ? '取消收藏' : '收藏'}
      hitSlop={rpx(12)}
      style={[size, style]}
      onPress={onPress}
    >
      {image}
    </PressableDebounce>
  );
}
