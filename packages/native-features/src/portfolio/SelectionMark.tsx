import { Picture } from 'platform/src/picture/Picture';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import selectedPicture from '../assets/images/portfolio/ic_portfolio_select.webp';
import { getPortfolioConfig } from '../core/config';
import { COLORS, RADII } from '../core/theme/designTokens';
import { cardRpx } from './portfolioMetrics';

/** A ring, filled if selected. */
export const SelectionMark = ({ isSelected, style }: { isSelected: boolean; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.mark, !isSelected && styles.ring, style]}>
    {isSelected ? (
      <Picture source={getPortfolioConfig().selectIndicatorSource ?? selectedPicture} style={styles.picture} />
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  mark: { width: cardRpx(40), height: cardRpx(40), borderRadius: cardRpx(RADII.pill) },
  // Visible on bright and on dark images.
  ring: { borderWidth: cardRpx(3), borderColor: COLORS.text, backgroundColor: COLORS.scrim },
  picture: { width: '100%', height: '100%' },
});
