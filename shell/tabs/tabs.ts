import home from '@/assets/tab/ic_home.png';
import homeSelected from '@/assets/tab/ic_home_selected.png';
import mine from '@/assets/tab/ic_mine.png';
import mineSelected from '@/assets/tab/ic_mine_selected.png';
import portfolio from '@/assets/tab/ic_portfolio.png';
import portfolioSelected from '@/assets/tab/ic_portfolio_selected.png';
import template from '@/assets/tab/ic_template.png';
import templateSelected from '@/assets/tab/ic_template_selected.png';

type Tab = { name: string; label: string; icon: number; selectedIcon: number; testID?: string };

export const TABS: Tab[] = [
  { name: 'index', label: '首页', icon: home, selectedIcon: homeSelected },
  { name: 'template', label: 'AI模板', icon: template, selectedIcon: templateSelected },
  { name: 'portfolio', label: '作品集', icon: portfolio, selectedIcon: portfolioSelected },
  { name: 'mine', label: '我的', icon: mine, selectedIcon: mineSelected, testID: 'e2e-tab-mine' },
];
