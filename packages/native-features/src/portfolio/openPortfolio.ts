import { router } from '../core/navigation/openPage';

/** Opens a category of the portfolio and resets the status filter. 0: all categories. */
export const openPortfolio = (category = 0) =>
  router.dismissTo({ pathname: '/(tabs)/portfolio', params: { initialCategoryId: String(category) } });
