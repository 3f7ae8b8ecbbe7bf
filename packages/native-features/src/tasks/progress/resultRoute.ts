import { type TaskDetail, TaskStatus } from '../../core/api/taskApi';
import type { PageRoute } from '../../core/openPage';
import { isCopywriting, TASK_TYPES } from '../../core/taskTypes';
import { readReplicateInput } from '../../creation/replicateInput';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** Results that are texts or sounds, each with a page of its own. */
export const RESULT_PAGES = new Map<number | undefined, string>([
  [6, '/(videoClip)/ai-dub'],
  [7, '/(videoClip)/ai-text-rewrite'],
  [13, '/(videoClip)/ai-title'],
  [20, '/(videoClip)/ai-narrate-rewrite'],
  [24, '/batchUploadResult'],
  [36, '/(novel)/ai-text-rewrite'],
]);
const TEXT_EXTRACTION = 2;
/** All other results are shown as if a feed video had been made. */
const FEED_VIDEO = '21';

const toText = (value: unknown) => (typeof value === 'string' ? value : undefined);

function textRoute({ task_id, extra, cover_list }: TaskDetail): PageRoute {
  const known = safeParseTaskExtra(extra);
  const duration = Object.keys(known).length > 0 ? toText(known.duration) : '00:00';
  return { pathname: '/(videoClip)/videoText', params: { task_id, duration, faceImg: cover_list?.[0] } };
}

function replicateRoute({ task_id, extra, cover_list, video_list }: TaskDetail): PageRoute {
  const input = readReplicateInput(extra);
  return {
    pathname: '/(shop)/viral-replicate-result',
    params: {
      ...input,
      reference_video_cover: input.reference_video_cover || cover_list?.[1] || '',
      video_link: video_list?.[0] ?? '',
      video_cover: cover_list?.[0] ?? '',
      from: 'realDownload',
      task_id,
    },
  };
}

/** The page that shows what a finished task has made; null when the progress page is all there is to see. */
export function getResultRoute(task: TaskDetail, title: string): PageRoute | null {
  const { task_id, task_type, task_status, video_list, image_list } = task;
  if (task_status !== TaskStatus.SUCCESS) return null;
  if (task_type === TEXT_EXTRACTION) return textRoute(task);
  if (task_type === TASK_TYPES.HOT_VIDEO_REPLICATE) return replicateRoute(task);
  if (task_type === TASK_TYPES.AI_COMIC) return { pathname: '/ai-comic-gallery', params: { task_id } };
  if (isCopywriting(task_type)) return { pathname: '/(copywriting)/edit', params: { text: task.text_list?.[0] } };
  const page = RESULT_PAGES.get(task_type);
  if (page) return { pathname: page, params: { taskId: task_id } };
  if (!video_list?.length && !image_list?.length) return null;
  return {
    pathname: '/(videoClip)/videoResult',
    params: {
      clipType: FEED_VIDEO,
      video_link: video_list?.[0],
      from: 'realDownload',
      title,
      work_collection_type: String(task.work_collection_type ?? ''),
      image_list: JSON.stringify(image_list ?? []),
      extra: task.extra ?? '',
      feature_data: JSON.stringify(task.feature_data ?? {}),
      task_id,
    },
  };
}
