import type { HomeV2Section } from '../homeV2Data';
import { shouldShowExperienceCard } from './categoryEvents';
import type { HomeBMetrics } from './homeBMetrics';

/** A section counts as seen when this much of it is on screen. */
const SEEN_SHARE = 0.8;

/** Where a section lies: further than a screen away, within a screen, partly on the screen, or in full sight. */
export type SectionPlace = 'away' | 'near' | 'partly' | 'seen';

/** Known beforehand, so that a section that is away is nothing but room. */
export function getSectionHeight({ list }: HomeV2Section, metrics: HomeBMetrics) {
  if (list.length === 0) return 0;
  const hasExperience = list.some(({ promotion_type }) => shouldShowExperienceCard(promotion_type));
  const cardHeight = hasExperience ? metrics.experienceCardHeight : metrics.featureCardHeight;
  return metrics.sectionHeaderHeight + metrics.sectionHeaderGap + cardHeight + metrics.sectionGap;
}

/** The sections lie one below the other; `top` is how much of them is scrolled away above the screen. */
export function findSectionPlaces(heights: number[], top: number, screenHeight: number): SectionPlace[] {
  let end = 0;
  return heights.map((height) => {
    const start = end;
    end += height;
    const onScreen = Math.min(end, top + screenHeight) - Math.max(start, top);
    if (onScreen > 0) return onScreen < SEEN_SHARE * height ? 'partly' : 'seen';
    return onScreen > -screenHeight ? 'near' : 'away';
  });
}
