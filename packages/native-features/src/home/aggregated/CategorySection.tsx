import { memo, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { bang } from '../../core/bang';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { createResponsiveRpx, useResponsiveStyles } from '../../core/responsive';
import type { HomeV2Section } from '../homeV2Data';
import { shouldShowExperienceCard } from './categoryEvents';
import { ExperienceCardFrame } from './ExperienceCardFrame';
import { FeatureCard } from './FeatureCard';
import { type HomeBMetrics, useHomeBMetrics } from './homeBMetrics';
import { openHomeTab, type SwitchTab } from './navigateFromHomeV2Item';
import type { SectionPlace } from './sectionsInView';
import { useCardRow } from './useCardRow';

type CategorySectionProps = {
  category: HomeV2Section;
  /** The section's place on the home. */
  index: number;
  /** 0 for a category without tools, of which nothing shows. */
  height: number;
  place: SectionPlace;
  /** The home is not behind another tab: the cards in sight count as shown, and beams turn. */
  isActive: boolean;
  /** The pictures below the screen can wait until somebody scrolls. */
  hasPictures: boolean;
  onSwitchTab?: SwitchTab;
};

/** A category of tools: its name, and a row of cards that scrolls sideways. */
export const CategorySection = memo((props: CategorySectionProps) => {
  const { height } = props;
  const isNear = props.place !== 'away';
  const [wasNear, setWasNear] = useState(isNear);
  if (isNear && !wasNear) setWasNear(true);
  return <View style={{ height }}>{wasNear && height > 0 ? <DrawnSection {...props} /> : null}</View>;
});

/** Once drawn, a section stays and knows how far it was scrolled. Its cards come and go. */
function DrawnSection({ category, index, place, isActive, hasPictures, onSwitchTab }: CategorySectionProps) {
  const metrics = useHomeBMetrics();
  const styles = useCategorySectionStyles(metrics);
  const { name, tab_id, list } = category;
  const isVisible = isActive && place === 'seen';
  const isOnScreen = isVisible || (isActive && place === 'partly');
  const { onScroll, positionName, cards, firstWithoutPicture } = useCardRow({ list, index, isVisible, metrics });
  const drawnCards = place === 'away' ? [] : cards;

  // The row has its full length from the start; the cards before the drawn ones are empty room.
  const step = metrics.featureCardWidth + metrics.featureCardGap;
  const length = 2 * metrics.paddingHorizontal + list.length * step - metrics.featureCardGap;
  const room = { width: length, paddingLeft: metrics.paddingHorizontal + (drawnCards[0] ?? 0) * step };

  return (
    <>
      <SectionHeader
        title={name}
        tabId={tab_id}
        positionName={positionName}
        styles={styles}
        onSwitchTab={onSwitchTab}
      />
      <ScrollView
        horizontal
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.cards}
        contentContainerStyle={[styles.row, room]}
        onScroll={onScroll}
      >
        {drawnCards.map((card) => {
          const item = list[card];
          if (!item) return null;
          const isExperience = shouldShowExperienceCard(item.promotion_type);
          const drawing = (
            <FeatureCard
              key={card}
              item={item}
              positionName={positionName}
              styles={styles}
              isExperience={isExperience}
              hasPicture={hasPictures && card < firstWithoutPicture}
              onSwitchTab={onSwitchTab}
            />
          );
          if (!isExperience) return drawing;
          return (
            <ExperienceCardFrame key={card} {...styles.experienceFrame} isOnScreen={isOnScreen}>
              {drawing}
            </ExperienceCardFrame>
          );
        })}
      </ScrollView>
    </>
  );
}

type SectionHeaderProps = {
  title: string;
  tabId?: number;
  positionName: string;
  styles: CategorySectionStyles;
  onSwitchTab?: SwitchTab;
};

const SectionHeader = memo(({ title, tabId, positionName, styles, onSwitchTab }: SectionHeaderProps) => {
  function openAll() {
    bang({ actionID: 'click', type: 'list', pageName: 'more', column1: positionName });
    openHomeTab(tabId, onSwitchTab);
  }
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`${title}，全部`}
        hitSlop={10}
        style={styles.all}
        onPress={openAll}
      >
        <Text style={styles.allText}>全部</Text>
        <ChevronRightIcon {...styles.arrow} />
      </PressableDebounce>
    </View>
  );
});

export type CategorySectionStyles = ReturnType<typeof useCategorySectionStyles>;

const useCategorySectionStyles = (metrics: HomeBMetrics) =>
  useResponsiveStyles(() => {
    const rpx = createResponsiveRpx(metrics.designWidth);
    const { featureCardWidth, featureCardHeight, featureCardBorderRadius, paddingHorizontal } = metrics;
    const inset = Math.max(rpx(3), 2);
    return {
      header: {
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        height: metrics.sectionHeaderHeight,
        paddingHorizontal,
        marginBottom: metrics.sectionHeaderGap,
      },
      title: { flexShrink: 1, fontSize: metrics.sectionHeaderFontSize, fontWeight: 'bold', color: COLORS.text },
      all: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
      allText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.quietText },
      arrow: { width: rpx(12), height: rpx(22), color: COLORS.quietText },
      cards: { marginBottom: metrics.sectionGap },
      row: { alignItems: 'flex-end', gap: metrics.featureCardGap },
      card: {
        width: featureCardWidth,
        height: featureCardHeight,
        borderRadius: featureCardBorderRadius,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
      experienceFrame: {
        width: featureCardWidth,
        height: metrics.experienceCardHeight,
        borderRadius: featureCardBorderRadius,
      },
      experienceCard: {
        position: 'absolute',
        top: inset,
        right: inset,
        bottom: inset,
        left: inset,
        borderRadius: featureCardBorderRadius - inset,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
      cardHeader: {
        position: 'absolute',
        top: rpx(10),
        left: rpx(13),
        right: rpx(13),
        flexDirection: 'row',
        alignItems: 'center',
        gap: rpx(6),
      },
      aiLogo: { width: rpx(30), height: rpx(22) },
      cardName: {
        flex: 1,
        fontSize: rpx(TEXT_SIZES.note),
        lineHeight: rpx(34),
        fontWeight: 'bold',
        color: COLORS.text,
      },
      badge: { position: 'absolute', bottom: rpx(8), alignSelf: 'center', width: rpx(126), height: rpx(29) },
    };
  }, [metrics]);
