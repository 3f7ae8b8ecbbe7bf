import { TabPages } from '../components/TabPages';
import { PortfolioTabContent } from './PortfolioTabContent';
import { getTabs, type ListSource } from './portfolioTabs';
import { getActiveTab, usePortfolioStore } from './usePortfolioStore';

type PortfolioPagesProps = {
  source: ListSource;
  cloud: boolean;
  /** Whether the portfolio is in front and the user may see tasks. */
  isShown: boolean;
};

/** The lists of a source, one page per category. */
export const PortfolioPages = ({ source, cloud, isShown }: PortfolioPagesProps) => (
  <TabPages
    tabs={getTabs(source, cloud)}
    value={usePortfolioStore(getActiveTab)}
    onChange={(tab) => usePortfolioStore.getState().selectTab(tab)}
    renderPage={(tab, state) => (
      <PortfolioTabContent source={source} tab={tab} {...state} isShown={isShown && state.isActive} />
    )}
  />
);
