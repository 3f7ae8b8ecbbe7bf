import type { EdgeInsets } from 'react-native-safe-area-context';
import type { HomeTabItem, HomeToolItem } from '../../core/api/systemApi';

export type TabPageProps = {
  tabConfig: HomeTabItem;
  commonTools: HomeToolItem[];
  insets: Pick<EdgeInsets, 'top' | 'bottom'>;
  /** Whether the tab is selected. Only then do its sections load data and report events. */
  isActive: boolean;
  /** Updates the opacity of the bar above the page. Absent while another tab is selected. */
  onScroll?: (offset: number, bannerHeight: number) => void;
  onSwitchTab: (tabId: number) => void;
  bottomPadding: number;
  /** The height of the status bar and the row of tabs, which cover the top of the page. */
  navigationHeight: number;
};
