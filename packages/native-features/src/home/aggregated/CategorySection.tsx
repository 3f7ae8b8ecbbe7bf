import { memo, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { bang } from '../../core/reports/bang';
import type { HomeV2Section } from '../homeV2Data';
import { shouldShowExperienceCard } from './categoryEvents';
import { ExperienceCardFrame } from './ExperienceCardFrame';
import { FeatureCard } from './FeatureCard';
import { useHomeBMetrics } from './homeBMetrics';
import { openHomeTab, type SwitchTab } from './navigateFromHomeV2Item';
import type { SectionVisibility } from './sectionsInView';
import { useCardRow } from './useCardRow';
import { type CategorySectionStyles, useCategorySectionStyles } from './useCategorySectionStyles';

type CategorySectionProps = {
  category: HomeV2Section;
  index: number;
  /** 0 for a category without tools, which is not rendered. */
  height: number;
  visibility: SectionVisibility;
  /** False while the tabbed home shows another tab: cards are not reported as shown, and animations stop. */
  isActive: boolean;
  /** False below the screen until the first scroll, so that the visible images load first. */
  hasImages: boolean;
  onSwitchTab?: SwitchTab;
};

/**
 * A category of tools: its name and a row of cards. Memoised, so that scrolling renders only the sections whose
 * visibility changes.
 */
export const CategorySection = memo((props: CategorySectionProps) => {
  const { height } = props;
  const isNear = props.visibility !== 'far';
  const [hasBeenNear, setHasBeenNear] = useState(isNear);
  if (isNear && !hasBeenNear) setHasBeenNear(true);
  return <View style={{ height }}>{hasBeenNear && height > 0 ? <SectionContent {...props} /> : null}</View>;
});

/** Stays mounted to keep its scroll position. Its cards are removed while it is far from the screen. */
function SectionContent({ category, index, visibility, isActive, hasImages, onSwitchTab }: CategorySectionProps) {
  const metrics = useHomeBMetrics();
  const styles = useCategorySectionStyles(metrics);
  const { name, tab_id, list } = category;
  const isVisible = isActive && visibility === 'visible';
  const isOnScreen = isVisible || (isActive && visibility === 'partial');
  const { onScroll, positionName, cardIndexes, firstWithoutImage } = useCardRow({
    list,
    sectionIndex: index,
    isVisible,
    metrics,
  });
  const renderedCards = visibility === 'far' ? [] : cardIndexes;

  // The row always has its full length. Padding replaces the cards before the first rendered one.
  const step = metrics.featureCardWidth + metrics.featureCardGap;
  const length = 2 * metrics.paddingHorizontal + list.length * step - metrics.featureCardGap;
  const rowLayout = { width: length, paddingLeft: metrics.paddingHorizontal + (renderedCards[0] ?? 0) * step };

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
        contentContainerStyle={[styles.row, rowLayout]}
        onScroll={onScroll}
      >
        {renderedCards.map((cardIndex) => {
          const item = list[cardIndex];
          if (!item) return null;
          const isExperience = shouldShowExperienceCard(item.promotion_type);
          const featureCard = (
            <FeatureCard
              key={cardIndex}
              item={item}
              positionName={positionName}
              styles={styles}
              isExperience={isExperience}
              hasImage={hasImages && cardIndex < firstWithoutImage}
              onSwitchTab={onSwitchTab}
            />
          );
          if (!isExperience) return featureCard;
          return (
            <ExperienceCardFrame key={cardIndex} {...styles.experienceFrame} isOnScreen={isOnScreen}>
              {featureCard}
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

function SectionHeader({ title, tabId, positionName, styles, onSwitchTab }: SectionHeaderProps) {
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
}
