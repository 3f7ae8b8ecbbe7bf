import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import selectedPicture from '../assets/images/portfolio/ic_portfolio_select.webp';
import { getPortfolioConfig } from '../core/config';
import { COLORS, RADII } from '../core/look';
import { rpx } from './portfolioMetrics';

/** A ring that a selection fills. */
export const SelectionMark = ({ isSelected, style }: { isSelected: boolean; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.mark, style]}>
    {isSelected ? (
      <Image source={getPortfolioConfig().selectIndicatorSource ?? selectedPicture} style={styles.picture} />
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  // To be seen on bright and on dark pictures.
  mark: {
    width: rpx(44),
    height: rpx(44),
    borderWidth: rpx(3),
    borderColor: COLORS.text,
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.scrim,
  },
  picture: { width: '100%', height: '100%' },
});
