import { TaskStatus } from '../core/api/taskApi';
import { TASK_TYPES } from '../core/taskTypes';
import { safeParseTaskExtra } from '../creation/taskExtra';
import { RESULT_PAGES } from '../tasks/progress/resultRoute';
import type { PortfolioItem } from './portfolioItem';
import { NEEDS_ACTION } from './portfolioTabs';

type PortfolioRoute = { pathname: string; params: Record<string, string | undefined> };

const TEXT_EXTRACTIONS: readonly number[] = [2, TASK_TYPES.COPYWRITING_EXTRACT];
/** Stands for works that don't tell their tool. */
const FEED_VIDEO = 21;

const DOWNLOADABLE = { from: 'realDownload' };

function getUnfinishedRoute({
  task_id,
  task_type,
  task_status,
  video_list,
  name,
}: PortfolioItem): PortfolioRoute | null {
  const hasFailed = task_status === TaskStatus.FAILED;
  if (!hasFailed && task_status !== TaskStatus.RUNNING && task_status !== NEEDS_ACTION) return null;
  if (task_type === TASK_TYPES.AI_COMIC) return { pathname: '/(shop)/ai-comic', params: { taskId: task_id } };
  return {
    pathname: '/(videoClip)/task-progress',
    params: { taskId: task_id, from: 'portfolio', faceImg: video_list[0], ...(hasFailed && { title: name }) },
  };
}

function getTextRoute({ task_id, extra, cover_list }: PortfolioItem): PortfolioRoute {
  const { duration } = safeParseTaskExtra(extra);
  return {
    pathname: '/(videoClip)/videoText',
    params: { task_id, duration: String(duration || '00:00'), faceImg: cover_list[0] },
  };
}

function getReplicateRoute(item: PortfolioItem): PortfolioRoute {
  const { task_id, extra, product_image, reference_video, reference_video_cover, reference_video_type } = item;
  const [cover = ''] = item.cover_list;
  return {
    pathname: '/(shop)/viral-replicate-result',
    params: {
      ...DOWNLOADABLE,
      task_id,
      extra,
      video_link: item.video_list[0] ?? '',
      video_cover: cover,
      faceImg: cover,
      product_image,
      reference_video,
      reference_video_cover,
      reference_video_type: String(reference_video_type),
    },
  };
}

function getPreviewRoute(item: PortfolioItem): PortfolioRoute {
  const { task_id, name, extra, video_id, backfill_url, promote_url } = item;
  return {
    pathname: '/(videoClip)/videoResult',
    params: {
      ...DOWNLOADABLE,
      task_id,
      extra,
      video_id,
      backfill_url,
      promote_url,
      title: name,
      clipType: String(item.task_type || FEED_VIDEO),
      video_link: item.video_list[0] ?? '',
      feature_data: JSON.stringify(item.feature_data),
      work_collection_type: String(item.work_collection_type),
      image_list: JSON.stringify(item.image_list),
      orvoPromotion: item.is_orvo_promotion ? 'true' : '',
    },
  };
}

/** The page that a card opens. Null: there is nothing to see yet. */
export function getPortfolioRoute(item: PortfolioItem): PortfolioRoute | null {
  const { task_id, task_type, task_status } = item;
  if (task_status !== TaskStatus.SUCCESS) return getUnfinishedRoute(item);
  if (TEXT_EXTRACTIONS.includes(task_type)) return getTextRoute(item);
  if (task_type === TASK_TYPES.HOT_VIDEO_REPLICATE) return getReplicateRoute(item);
  if (task_type === TASK_TYPES.AI_COMIC) return { pathname: '/ai-comic-gallery', params: { task_id } };
  const page = task_type === TASK_TYPES.COPYWRITING_REWRITE ? '/(novel)/ai-text-rewrite' : RESULT_PAGES.get(task_type);
  return page ? { pathname: page, params: { taskId: task_id } } : getPreviewRoute(item);
}
