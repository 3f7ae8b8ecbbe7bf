import type { EdgeInsets } from 'react-native-safe-area-context';
import type { HomeTabItem, HomeToolItem } from '../../core/api/systemApi';

/** What the page of a tab gets from the home around it. */
export type TabPageProps = {
  tabConfig: HomeTabItem;
  commonTools: HomeToolItem[];
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  /** It is the current tab: its sections load and report. */
  isActive: boolean;
  /** Darkens the bar above the page. Missing while another tab is the current one. */
  onScroll?: (offset: number, bannerHeight: number) => void;
  onSwitchTab: (tabId: number) => void;
  /** Room to keep below the content. */
  bottomPadding: number;
  /** The height of the status bar and the row of tabs, which lie over the page. */
  navigationHeight: number;
};
