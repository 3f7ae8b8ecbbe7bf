import type { HomeV2Section } from '../homeV2Data';
import { shouldShowExperienceCard } from './categoryEvents';
import type { HomeBMetrics } from './homeBMetrics';

/** The share of a section that must be on the screen for it to count as visible. */
const VISIBLE_SHARE = 0.8;

/** `far`: more than a screen height away from the screen. `near`: less than that, but not on the screen. */
export type SectionVisibility = 'far' | 'near' | 'partial' | 'visible';

/** Calculated, so that a far section takes up its space without being rendered. */
export function getSectionHeight({ list }: HomeV2Section, metrics: HomeBMetrics) {
  if (list.length === 0) return 0;
  const hasExperience = list.some(({ promotion_type }) => shouldShowExperienceCard(promotion_type));
  const cardHeight = hasExperience ? metrics.experienceCardHeight : metrics.featureCardHeight;
  return metrics.sectionHeaderHeight + metrics.sectionHeaderGap + cardHeight + metrics.sectionGap;
}

/** `offset`: how far the first section has scrolled past the top of the screen. Negative while it is below the top. */
export function getSectionVisibilities(heights: number[], offset: number, screenHeight: number): SectionVisibility[] {
  let end = 0;
  return heights.map((height) => {
    const start = end;
    end += height;
    // Negative: the distance from the screen.
    const overlap = Math.min(end, offset + screenHeight) - Math.max(start, offset);
    if (overlap > 0) return overlap < VISIBLE_SHARE * height ? 'partial' : 'visible';
    return overlap > -screenHeight ? 'near' : 'far';
  });
}
