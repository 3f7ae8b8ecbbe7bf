import { settings } from 'platform/src/settings/settings';
import { type ListedTask, TaskStatus } from '../core/api/taskRecords';
import { getHost } from '../core/requests/hosts';
import { getTool } from '../core/tools';
import { NEEDS_ACTION } from './portfolioTabs';

/** A task in the portfolio. */
export type PortfolioItem = ListedTask & {
  promote_url?: string;
  /** Milliseconds since 1970. */
  loadedAt: number;
  /** Set by the task's progress page. The rest of the task's data comes with the next reload of the list. */
  hasJustEnded?: true;
};

const STATUS_TEXTS = new Map<number, string>([
  [TaskStatus.PENDING, '未开始'],
  [TaskStatus.RUNNING, '进行中'],
  [TaskStatus.SUCCESS, '去下载'],
  [TaskStatus.FAILED, '已失败'],
  [NEEDS_ACTION, '待处理'],
]);
export const getTaskStatusText = (status = 0) => STATUS_TEXTS.get(status) ?? '未知状态';

/** Only for parsing relative URLs. */
const BASE_URL = 'https://relative.invalid';

/** The page where the user enters on which platform the video was published. */
function getBackfillUrl({ backfill_url, url }: ListedTask) {
  if (backfill_url || !url) return backfill_url;
  try {
    return new URL(url, BASE_URL).searchParams.get('backfill_url') ?? undefined;
  } catch {
    return undefined;
  }
}

const PROMOTE_PAGE = `${settings.hosts.online.h5 || settings.serviceOrigin}/h5/orvo/index.html`;

async function getPromoteUrl({ detail_url }: ListedTask) {
  if (!detail_url) return undefined;
  const host = await getHost().catch(() => null);
  return `${host?.ovym || PROMOTE_PAGE}#/${detail_url}`;
}

export const mapTaskToPortfolioItem = async (task: ListedTask): Promise<PortfolioItem> => ({
  ...task,
  loadedAt: Date.now(),
  name: task.name || getTool(task.task_type)?.name,
  backfill_url: getBackfillUrl(task),
  promote_url: await getPromoteUrl(task),
});
