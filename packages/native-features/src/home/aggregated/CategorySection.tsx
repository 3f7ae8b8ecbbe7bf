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
import type { SectionPlace } from './sectionsInView';
import { useCardRow } from './useCardRow';
import { type CategorySectionStyles, useCategorySectionStyles } from './useCategorySectionStyles';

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

/**
 * A category of tools: its name, and a row of cards that scrolls sideways. While the home scrolls, only the sections
 * that come and go are drawn again.
 */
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
