import { memo } from 'react';
import { ScrollView, View } from 'react-native';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { bang } from '../../core/bang';
import { createResponsiveRpx, useResponsiveStyles } from '../../core/responsive';
import type { HomeV2Section } from '../homeV2Data';
import { shouldShowExperienceCard } from './categoryEvents';
import { ExperienceCardFrame } from './ExperienceCardFrame';
import { FeatureCard } from './FeatureCard';
import { type HomeBMetrics, useHomeBMetrics } from './homeBMetrics';
import { openHomeTab, type SwitchTab } from './navigateFromHomeV2Item';
import { useCardRow } from './useCardRow';

type CategorySectionProps = {
  category: HomeV2Section;
  /** The section's place on the home. */
  index: number;
  /** Most of it is on screen: its cards count as shown. */
  isVisible: boolean;
  /** Some of it may be on screen: its beams turn. */
  isNear: boolean;
  onSwitchTab?: SwitchTab;
};

/** A category of tools: its name, and a row of cards that scrolls sideways. */
export const CategorySection = memo((props: CategorySectionProps) =>
  props.category.list?.length ? <FilledSection {...props} /> : null,
);

function FilledSection({ category, index, isVisible, isNear, onSwitchTab }: CategorySectionProps) {
  const metrics = useHomeBMetrics();
  const styles = useCategorySectionStyles(metrics);
  const { name, tab_id, list } = category;
  const { scroll, onScroll, positionName, drawnCards } = useCardRow({ list, index, isVisible, metrics });

  // The row has its full length from the start; the cards before the drawn ones are empty room.
  const step = metrics.featureCardWidth + metrics.featureCardGap;
  const length = 2 * metrics.paddingHorizontal + list.length * step - metrics.featureCardGap;
  const room = { width: length, paddingLeft: metrics.paddingHorizontal + (drawnCards[0] ?? 0) * step };

  return (
    <View style={styles.section}>
      <SectionHeader
        title={name}
        tabId={tab_id}
        positionName={positionName}
        styles={styles}
        onSwitchTab={onSwitchTab}
      />
      <ScrollView
        ref={scroll}
        horizontal
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={[styles.row, room]}
        onScroll={onScroll}
      >
        {drawnCards.map((place) => {
          const item = list[place];
          if (!item) return null;
          const isExperience = shouldShowExperienceCard(item.promotion_type);
          const card = (
            <FeatureCard
              key={place}
              item={item}
              positionName={positionName}
              styles={styles}
              isExperience={isExperience}
              onSwitchTab={onSwitchTab}
            />
          );
          if (!isExperience) return card;
          return (
            <ExperienceCardFrame key={place} {...styles.experienceFrame} isOnScreen={isNear}>
              {card}
            </ExperienceCardFrame>
          );
        })}
      </ScrollView>
    </View>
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
      section: { marginBottom: metrics.sectionGap },
      header: {
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        height: metrics.sectionHeaderHeight,
        paddingHorizontal,
        marginBottom: rpx(24),
      },
      title: { flexShrink: 1, fontSize: metrics.sectionHeaderFontSize, fontWeight: 'bold', color: '#fff' },
      all: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
      allText: { fontSize: rpx(26), lineHeight: rpx(36), color: 'rgba(255, 255, 255, 0.6)' },
      arrow: { width: rpx(12), height: rpx(22), color: 'rgba(255, 255, 255, 0.6)' },
      row: { alignItems: 'flex-end', gap: metrics.featureCardGap },
      card: {
        width: featureCardWidth,
        height: featureCardHeight,
        borderRadius: featureCardBorderRadius,
        overflow: 'hidden',
        backgroundColor: '#1E1E1E',
      },
      experienceFrame: { width: featureCardWidth, height: rpx(288), borderRadius: featureCardBorderRadius },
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
      cardName: { flex: 1, fontSize: rpx(24), lineHeight: rpx(34), fontWeight: 'bold', color: '#fff' },
      badge: { position: 'absolute', bottom: rpx(8), alignSelf: 'center', width: rpx(126), height: rpx(29) },
    };
  }, [metrics]);
