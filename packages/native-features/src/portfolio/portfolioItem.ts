import { settings } from 'platform/src/settings/settings';
import { type ListedTask, TaskStatus } from '../core/api/taskRecords';
import { getHost } from '../core/requests/hosts';
import { type FeatureData, parseWeChatChannelsFeatureData } from '../transfer/linkedVideos';
import { NEEDS_ACTION } from './portfolioTabs';

/** What a card shows of a task, and what its page gets. */
export type PortfolioItem = {
  task_id: string;
  name: string;
  category_name: string;
  ai_comic?: ListedTask['ai_comic'];
  task_status: number;
  task_status_reason: string;
  task_type: number;
  video_list: readonly string[];
  cover_list: readonly string[];
  image_list: readonly string[];
  /** JSON text. */
  extra: string;
  feature_data: FeatureData;
  work_collection_type: number | '';
  product_image: string;
  reference_video: string;
  reference_video_cover: string;
  /** Empty: the task's `extra` tells it. */
  reference_video_type: number | '';
  video_id: string;
  backfill_url: string;
  is_orvo_promotion: boolean;
  promote_url: string;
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
export const getTaskStatusText = (status: number) => STATUS_TEXTS.get(status) ?? '未知状态';

/** Lets relative addresses be read; nothing is ever asked there. */
const ANY_ORIGIN = 'https://relative.invalid';

/** Where the user tells on which platform the video was published. */
function getBackfillUrl({ backfill_url, url }: ListedTask) {
  if (backfill_url || !url) return backfill_url || '';
  try {
    return new URL(url, ANY_ORIGIN).searchParams.get('backfill_url') ?? '';
  } catch {
    return '';
  }
}

const PROMOTE_PAGE = `${settings.hosts.online.h5 || settings.serviceOrigin}/h5/orvo/index.html`;

async function getPromoteUrl({ detail_url }: ListedTask) {
  if (!detail_url) return '';
  const host = await getHost().catch(() => null);
  return `${host?.ovym || PROMOTE_PAGE}#/${detail_url}`;
}

/** The service leaves out, or sends null for, whatever a task does not have. */
export async function mapTaskToPortfolioItem(task: ListedTask): Promise<PortfolioItem> {
  const { task_status = 0, reference_video: reference } = task;
  return {
    task_id: task.task_id ?? '',
    name: task.name ?? '',
    category_name: task.category_name ?? '',
    ai_comic: task.ai_comic,
    task_status,
    task_status_reason: getTaskStatusText(task_status),
    task_type: task.task_type ?? 0,
    video_list: task.video_list ?? [],
    cover_list: task.cover_list ?? [],
    image_list: task.image_list ?? [],
    extra: task.extra ?? '',
    feature_data: parseWeChatChannelsFeatureData(task.feature_data),
    work_collection_type: task.work_collection_type || '',
    product_image: reference?.product_image ?? '',
    reference_video: reference?.reference_video ?? '',
    reference_video_cover: reference?.reference_video_cover ?? '',
    reference_video_type: reference?.reference_video_type || '',
    video_id: task.video_id || '',
    backfill_url: getBackfillUrl(task),
    is_orvo_promotion: task.is_orvo_promotion === true,
    promote_url: await getPromoteUrl(task),
  };
}
