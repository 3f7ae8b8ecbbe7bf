import { View } from 'react-native';
import { overridable } from '../../components/overrides';
import { createResponsiveStrategies, createResponsiveWindow, useResponsiveStyles } from '../../core/theme/responsive';
import { ExclusiveCard, type ExclusiveCardData } from './ExclusiveCard';
import { useReportShownTools } from './toolEvents';

const HEIGHT = 334;

/** For pages that need the height without rendering the section. */
export const getExclusiveSectionContentHeight = (windowWidth: number) =>
  createResponsiveStrategies(createResponsiveWindow(windowWidth, 0)).fixedContent.rpx(HEIGHT);

type ExclusiveSectionProps = {
  largeCard: ExclusiveCardData;
  topRightCard: ExclusiveCardData;
  bottomRightCard: ExclusiveCardData;
  isActive: boolean;
  pageName: string;
};

/** The three main tools of a tab: a large card, and two small ones beside it. */
export default overridable('ExclusiveSection', ExclusiveSection);

function ExclusiveSection({ largeCard, topRightCard, bottomRightCard, isActive, pageName }: ExclusiveSectionProps) {
  const styles = useStyles();
  useReportShownTools({ isActive, pageName, tools: [largeCard, topRightCard, bottomRightCard] });
  const card = { pageName, contentFit: 'contain' } as const;
  return (
    <View style={styles.section}>
      <ExclusiveCard {...card} card={largeCard} style={styles.largeCard} />
      <View style={styles.rightColumn}>
        <ExclusiveCard {...card} card={topRightCard} style={styles.rightCard} />
        <ExclusiveCard {...card} card={bottomRightCard} style={styles.rightCard} />
      </View>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => ({
    section: {
      flexDirection: 'row',
      alignSelf: 'center',
      width,
      height: rpx(HEIGHT),
      gap: rpx(18),
      paddingHorizontal: rpx(28),
    },
    largeCard: { width: rpx(352) },
    rightColumn: { flex: 1, gap: rpx(18) },
    rightCard: { flex: 1 },
  }));
