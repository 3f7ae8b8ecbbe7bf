import { TaskStatus } from '../core/api/taskRecords';
import type { PageAddress } from '../core/pages/builtPages';
import { FILM_PAGE, getTool, TASK_TYPES } from '../core/tools';
import { safeParseTaskExtra } from '../creation/taskExtra';
import type { PortfolioItem } from './portfolioItem';
import { NEEDS_ACTION } from './portfolioTabs';

type PortfolioRoute = { pathname: PageAddress; params: Record<string, string | undefined> };

/** Stands for works that don't tell their tool. */
const FEED_VIDEO = TASK_TYPES.FEEDING_VIDEO;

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

function describeText({ task_id, extra, cover_list }: PortfolioItem) {
  const { duration } = safeParseTaskExtra(extra);
  return { task_id, duration: String(duration || '00:00'), faceImg: cover_list[0] };
}

function describeReplica(item: PortfolioItem) {
  const { task_id, extra, product_image, reference_video, reference_video_cover, reference_video_type } = item;
  const [cover = ''] = item.cover_list;
  return {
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
  };
}

function describeFilm(item: PortfolioItem) {
  const { task_id, name, extra, video_id, backfill_url, promote_url } = item;
  return {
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
  };
}

const PARAMS: { [Page in PageAddress]?: (item: PortfolioItem) => PortfolioRoute['params'] } = {
  '/(videoClip)/videoText': describeText,
  '/(shop)/viral-replicate-result': describeReplica,
  '/ai-comic-gallery': ({ task_id }) => ({ task_id }),
  [FILM_PAGE]: describeFilm,
};

/** Copies are looked at as texts here, where nobody waits for them to go on. */
const COPY_PAGES: { [taskType: number]: PageAddress | undefined } = {
  [TASK_TYPES.COPYWRITING_EXTRACT]: '/(videoClip)/videoText',
  [TASK_TYPES.COPYWRITING_REWRITE]: '/(novel)/ai-text-rewrite',
};

/** The page that a card opens. Null: there is nothing to see yet. */
export function getPortfolioRoute(item: PortfolioItem): PortfolioRoute | null {
  const { task_id, task_type, task_status } = item;
  if (task_status !== TaskStatus.SUCCESS) return getUnfinishedRoute(item);
  const pathname = COPY_PAGES[task_type] ?? getTool(task_type)?.result ?? FILM_PAGE;
  const describe = PARAMS[pathname];
  return { pathname, params: describe ? describe(item) : { taskId: task_id } };
}
