import { formatTime } from '../../core/texts/time';
import { TASK_TYPES } from '../../core/tools';
import type { DeduplicationV2Snapshot } from '../../creation/packagingSubmission';
import type { VideoTaskHandOff } from '../../creation/useVideoTaskStore';

export type PackagingVideoInfo = {
  /** URI of a local file, or a URL. */
  videoUrl: string;
  /** `local`: the album. `link`: a share link. */
  source: 'local' | 'link';
  /** Like "01:30". */
  duration?: string;
  durationSeconds?: number;
  faceImg?: string;
};

type RouteParams = Partial<Record<'videoUrl' | 'source' | 'duration' | 'durationSeconds' | 'faceImg', string>>;

export const readPackagingVideo = ({
  videoUrl = '',
  source,
  duration,
  durationSeconds,
  faceImg,
}: RouteParams): PackagingVideoInfo => ({
  videoUrl,
  source: source === 'link' ? source : 'local',
  duration: duration || undefined,
  durationSeconds: Number(durationSeconds) || undefined,
  faceImg: faceImg || undefined,
});

export const isPackagingVideoReady = ({ videoUrl, durationSeconds = 0 }: PackagingVideoInfo) =>
  videoUrl !== '' && Number.isFinite(durationSeconds) && durationSeconds > 0;

/** Builds the task for the upload page. */
export function toPackagingHandOff(
  { videoUrl, source, duration, durationSeconds = 0, faceImg }: PackagingVideoInfo,
  { options, validation }: DeduplicationV2Snapshot,
  topics: readonly string[],
): VideoTaskHandOff {
  return {
    videoUrls: [videoUrl],
    videoFingerprints: source === 'link' ? [videoUrl] : undefined,
    params: { task_type: TASK_TYPES.PACKAGING, deduplication_v2_options: options },
    deduplicationV2Validation: validation,
    extra: JSON.stringify({
      duration: duration || formatTime(durationSeconds),
      faceImg,
      recommend_topic_type: topics,
    }),
  };
}
