import { TaskStatus } from '../core/api/taskRecords';

/** The values of `list_source`. `FEED`: 投喂视频, videos that the user has claimed on a web page of the maker. */
export const ListSource = { OWN: 0, FEED: 1 } as const;
export type ListSource = (typeof ListSource)[keyof typeof ListSource];

export const sourceTabs = [
  { id: ListSource.OWN, name: '自定义生成' },
  { id: ListSource.FEED, name: '投喂视频' },
];

export type CategoryTab = {
  /** The service's `category_id`. */
  id: number;
  name: string;
  /** Index of the home tab with the tools for this category. */
  homeTab: number;
};

export const portfolioTabs: readonly CategoryTab[] = [
  { id: 0, name: '全部', homeTab: 0 },
  { id: 1, name: 'AI视频', homeTab: 0 },
  { id: 2, name: '推剧', homeTab: 1 },
  { id: 3, name: '推文', homeTab: 2 },
  { id: 4, name: '海外', homeTab: 3 },
  { id: 5, name: '漫改', homeTab: 0 },
  { id: 6, name: '电商', homeTab: 0 },
];
export const feedTabs: readonly CategoryTab[] = [{ id: 0, name: '投喂视频', homeTab: 0 }];

const ALWAYS_SHOWN = [0, 2];
const cloudTabs = portfolioTabs.filter(({ id }) => ALWAYS_SHOWN.includes(id));

/** The tabs of a source. The service's flag `cloud` hides most categories. */
export function getTabs(source: ListSource, cloud: boolean) {
  if (source === ListSource.FEED) return feedTabs;
  return cloud ? cloudTabs : portfolioTabs;
}

/** A task status that only lists return: the task waits for an action of the user. */
export const NEEDS_ACTION = 5;

export const statusFilters = [
  { id: 'all', name: '全部', task_status: undefined },
  { id: 'processing', name: '进行中', task_status: TaskStatus.RUNNING },
  { id: 'needAction', name: '待处理', task_status: NEEDS_ACTION },
  { id: 'downloadable', name: '可下载', task_status: TaskStatus.SUCCESS },
  { id: 'failed', name: '已失败', task_status: TaskStatus.FAILED },
] as const;
export type StatusFilter = (typeof statusFilters)[number]['id'];
