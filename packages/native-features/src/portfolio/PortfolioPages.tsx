import { TabPages } from '../components/TabPages';
import { PortfolioTabContent } from './PortfolioTabContent';
import { getTabs, type ListSource } from './portfolioTabs';
import { getActiveTab, usePortfolioStore } from './usePortfolioStore';

type PortfolioPagesProps = {
  source: ListSource;
  cloud: boolean;
  /** The user is here and may see works. */
  isShown: boolean;
};

/** The lists of a source side by side. */
export const PortfolioPages = ({ source, cloud, isShown }: PortfolioPagesProps) => (
  <TabPages
    tabs={getTabs(source, cloud)}
    value={usePortfolioStore(getActiveTab)}
    onChange={(tab) => usePortfolioStore.getState().selectTab(tab)}
    renderPage={(tab, place) => (
      <PortfolioTabContent source={source} tab={tab} {...place} isShown={isShown && place.isActive} />
    )}
  />
);
