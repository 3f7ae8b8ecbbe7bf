import { settings } from 'platform/src/settings/settings';
import { type ListedTask, TaskStatus } from '../core/api/taskRecords';
import { getHost } from '../core/requests/hosts';
import { NEEDS_ACTION } from './portfolioTabs';

/** A work as its card shows it. */
export type PortfolioItem = ListedTask & {
  promote_url?: string;
  /** Its end was seen elsewhere. The list is still to tell what comes with it. */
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

/** Lets relative addresses be read; nothing is ever asked there. */
const ANY_ORIGIN = 'https://relative.invalid';

/** Where the user tells on which platform the video was published. */
function getBackfillUrl({ backfill_url, url }: ListedTask) {
  if (backfill_url || !url) return backfill_url;
  try {
    return new URL(url, ANY_ORIGIN).searchParams.get('backfill_url') ?? undefined;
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
  backfill_url: getBackfillUrl(task),
  promote_url: await getPromoteUrl(task),
});
