import { useQuery } from '@tanstack/react-query';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { formatTime } from '../../core/texts/time';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { startBatchUpload } from '../../creation/handOff';
import { validateDeduplicationV2Submission } from '../../creation/packagingSubmission';
import { useFormState } from '../../creation/useFormState';
import { getStaticResourceConfig } from '../../creation-settings/getStaticResourceConfig';
import { buildDeduplicationV2Snapshot } from '../../creation-settings/packagingSnapshot';
import { useDeduplicationV2 } from '../../creation-settings/useDeduplicationV2';
import {
  isPackagingVideoReady,
  type PackagingVideoInfo,
  readPackagingVideo,
  toPackagingHandOff,
} from './packagingVideo';

async function loadTopics(): Promise<string[]> {
  const { recommend_topic_type: list } = await getStaticResourceConfig(TASK_TYPES.PACKAGING);
  return Array.isArray(list) ? list.filter((topic: unknown) => typeof topic === 'string') : [];
}

/** The video and its packaging settings. `submit` opens the upload page. */
export function useVideoDuplicate() {
  const params = useRouteParams<'videoUrl' | 'source' | 'duration' | 'durationSeconds' | 'faceImg'>();
  const [{ video, isImporting }, setPage] = useFormState('video', () => ({
    video: readPackagingVideo(params),
    isImporting: false,
  }));
  const packaging = useDeduplicationV2();
  const { config, state, loading, error } = packaging;
  const { data: topics = [] } = useQuery({
    queryKey: ['packagingTopics'],
    queryFn: loadTopics,
    meta: { isPublic: true },
  });

  /** Returns the packaging options. Shows a toast and returns null if something is missing or invalid. */
  function validate() {
    const showProblem = (message: string) => {
      showToast(message);
      return null;
    };
    if (!isPackagingVideoReady(video)) return showProblem('请等待视频信息加载完成，或重新选择视频');
    if (!config || loading || error) return showProblem('请先加载有效的包装配置');
    const snapshot = buildDeduplicationV2Snapshot(config, state);
    const message = validateDeduplicationV2Submission(snapshot.options, snapshot.validation);
    return message ? showProblem(message) : snapshot;
  }

  return {
    video,
    packaging,
    topics,
    canSubmit: Boolean(config) && !loading && !error,
    isImporting,
    openImport: () => setPage({ video, isImporting: true }),
    closeImport: () => setPage({ video, isImporting: false }),
    // Ignores a video if the user has closed the import.
    replaceVideo: (imported: PackagingVideoInfo) =>
      setPage((page) => (page.isImporting ? { video: imported, isImporting: false } : page)),
    setDuration: (durationSeconds: number) =>
      setPage((page) => ({
        ...page,
        video: { ...page.video, durationSeconds, duration: formatTime(durationSeconds) },
      })),
    check: () => validate() !== null,
    submit() {
      const snapshot = validate();
      if (snapshot) startBatchUpload(toPackagingHandOff(video, snapshot, topics));
    },
  };
}
