import type { TaskDetail } from '../../core/api/taskRecords';
import { getVideoResultOnPromote, getVideoResultSubmitComment } from '../../core/config';
import { parseJson } from '../../core/utils/records';
import { safeParseTaskExtra } from '../../creation/taskExtra';
import { WorkCollectionType } from '../../media/mediaKinds';
import {
  getVideoRequestHeaders,
  parseWeChatChannelsFeatureData,
  shouldDecryptWeChatChannelsVideo,
} from '../../transfer/linkedVideos';
import { readTemplateInput } from '../taskInput';

export type VideoResultParams = Partial<
  Record<
    | 'videoUrl'
    | 'video_link'
    | 'clipType'
    | 'from'
    | 'title'
    | 'extra'
    | 'feature_data'
    | 'work_collection_type'
    | 'image_list'
    | 'task_id'
    | 'video_id'
    | 'backfill_url'
    | 'list_source'
    | 'orvoPromotion'
    | 'promote_url',
    string
  >
>;

/** The `list_source` of videos that the user has claimed. See `ListSource`. */
const FEED_SOURCE = '1';

/** A text that is not a JSON list becomes a list with one element. */
function readList(list: string | string[] | undefined): string[] {
  if (!list) return [];
  const value = typeof list === 'string' ? parseJson(list) : list;
  return Array.isArray(value) ? value.filter(Boolean).map(String) : [String(list)];
}

/** Reads a result from its task, or from the route parameters if there is no task. */
export function readTaskResult(params: VideoResultParams, task?: TaskDetail) {
  const { video_id = '', backfill_url = '', promote_url = '' } = params;
  const { extra, feature_data, image_list, work_collection_type } = task ?? params;
  const source = (task ? task.video_list?.[0] : params.videoUrl || params.video_link) ?? '';
  const collectionType = Number(work_collection_type) || (image_list && !source ? WorkCollectionType.Image : undefined);
  const images = collectionType === WorkCollectionType.Image ? readList(image_list) : undefined;
  const featureData = parseWeChatChannelsFeatureData(feature_data);
  const taskExtra = safeParseTaskExtra(extra);
  const topics = taskExtra.recommend_topic_type;
  const isFeedVideo = params.list_source === FEED_SOURCE;
  const isPromoted = params.orvoPromotion ? params.orvoPromotion === 'true' : promote_url !== '';
  return {
    title: params.title || '效果预览',
    from: task ? 'realDownload' : params.from,
    taskType: task?.task_type ?? Number(params.clipType),
    /** Undefined for a video. */
    images,
    source,
    isEmpty: images ? images.length === 0 : !source,
    featureData,
    headers: getVideoRequestHeaders(featureData, source),
    /** The video is encrypted and must be converted before it can play. */
    needsPreparation: shouldDecryptWeChatChannelsVideo(featureData, source),
    input: readTemplateInput(taskExtra),
    topics: Array.isArray(topics) ? topics.map(String) : [],
    taskId: params.task_id ?? '',
    /** Tutorials and examples can't be saved. */
    canSave: params.from !== 'course',
    videoId: video_id,
    canRate: Boolean(getVideoResultSubmitComment()) && (isFeedVideo || !['', '0'].includes(video_id)),
    backfillUrl: backfill_url,
    promoteUrl: promote_url,
    canPromote: Boolean(getVideoResultOnPromote()) && isPromoted,
  };
}

export type TaskResult = ReturnType<typeof readTaskResult>;
