import { type TaskDetail, TaskStatus } from '../../core/api/taskRecords';
import type { PageAddress } from '../../core/pages/builtPages';
import type { PageRoute } from '../../core/pages/openPage';
import { FILM_PAGE, getTool, TASK_TYPES } from '../../core/tools';
import { read, text } from '../../core/values/read';
import { readReplicateInput } from '../../creation/replicateInput';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** All other results are shown as if a feed video had been made. */
const FEED_VIDEO = String(TASK_TYPES.FEEDING_VIDEO);

function describeText({ task_id, extra, cover_list }: TaskDetail) {
  const known = safeParseTaskExtra(extra);
  const duration = Object.keys(known).length > 0 ? read(text, known.duration) : '00:00';
  return { task_id, duration, faceImg: cover_list?.[0] };
}

function describeReplica({ task_id, extra, cover_list, video_list }: TaskDetail) {
  const input = readReplicateInput(extra);
  return {
    ...input,
    reference_video_cover: input.reference_video_cover || cover_list?.[1] || '',
    video_link: video_list?.[0] ?? '',
    video_cover: cover_list?.[0] ?? '',
    from: 'realDownload',
    task_id,
  };
}

/** What the pages for other results than films are told, where that is more than the task. */
const PARAMS: { [Page in PageAddress]?: (task: TaskDetail) => PageRoute['params'] } = {
  '/(videoClip)/videoText': describeText,
  '/(shop)/viral-replicate-result': describeReplica,
  '/ai-comic-gallery': ({ task_id }) => ({ task_id }),
  '/(copywriting)/edit': ({ text_list }) => ({ text: text_list?.[0] }),
};

/** The page that shows what a finished task has made; null when the progress page is all there is to see. */
export function getResultRoute(task: TaskDetail, title: string): PageRoute | null {
  const { task_id, task_type, task_status, video_list, image_list } = task;
  if (task_status !== TaskStatus.SUCCESS) return null;
  const pathname = getTool(task_type)?.result ?? FILM_PAGE;
  if (pathname !== FILM_PAGE) return { pathname, params: PARAMS[pathname]?.(task) ?? { taskId: task_id } };
  if (!video_list?.length && !image_list?.length) return null;
  return {
    pathname,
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
