import { bang } from '../../core/reports/bang';
import type { HomeV2Item } from '../homeV2Data';

/** The names of the first sections in the statistics. Later sections have none. */
export const SECTION_POSITION_NAMES = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth'];

export const getItemKey = ({ clip_type, name }: HomeV2Item) => String(clip_type ?? name);

export const shouldShowExperienceCard = (promotionType?: number | null) => (promotionType ?? 0) > 0;

export function postCard(actionID: 'show' | 'click', item: HomeV2Item, positionName: string) {
  const key = getItemKey(item);
  if (shouldShowExperienceCard(item.promotion_type))
    bang({ actionID, type: 'recommend', pageName: 'home', column1: key });
  else bang({ actionID, type: 'list', column1: positionName, column2: key });
}
