import { View } from 'react-native';
import { overridable } from '../../components/overrides';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { ExclusiveCard, type ExclusiveCardData } from './ExclusiveCard';
import { useReportShownTools } from './toolEvents';

type NovelExclusiveSectionProps = {
  largeCard: ExclusiveCardData;
  topRightCard: ExclusiveCardData;
  isActive: boolean;
  pageName: string;
};

/** The two main tools of a tab, side by side. */
export default overridable('NovelExclusiveSection', NovelExclusiveSection);

function NovelExclusiveSection({ largeCard, topRightCard, isActive, pageName }: NovelExclusiveSectionProps) {
  const styles = useStyles();
  useReportShownTools({ isActive, pageName, tools: [largeCard, topRightCard] });
  return (
    <View style={styles.section}>
      <ExclusiveCard card={largeCard} pageName={pageName} contentFit="fill" style={styles.largeCard} />
      <ExclusiveCard card={topRightCard} pageName={pageName} contentFit="fill" style={styles.narrowCard} />
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => ({
    section: {
      flexDirection: 'row',
      alignSelf: 'center',
      width,
      height: rpx(222),
      gap: rpx(18),
      paddingHorizontal: rpx(28),
    },
    largeCard: { flex: 1 },
    narrowCard: { width: rpx(214) },
  }));
