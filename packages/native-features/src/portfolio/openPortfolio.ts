import { router } from '../core/navigation/openPage';

/** Leads to the works of a category, whatever was looked for there before. 0: all of them. */
export const openPortfolio = (category = 0) =>
  router.dismissTo({ pathname: '/(tabs)/portfolio', params: { initialCategoryId: String(category) } });
