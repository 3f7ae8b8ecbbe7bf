import type { TaskRequest } from '../core/api/taskRecords';
import { type Submit, submitPackagingTask } from '../creation/packagingSubmission';
import type { PendingTask } from './pendingTask';

/** Creates the task whose files are uploaded. */
export function submitVideoTaskFromPending<Answer>(pending: PendingTask, submit: Submit<Answer>) {
  const { uploadedUrls, videoFingerprints, extra, params, deduplicationV2Validation } = pending;
  const body = {
    video_urls: uploadedUrls,
    ...(videoFingerprints.length > 0 && { video_fingerprints: videoFingerprints }),
    extra,
    ...params,
  };
  // A body without a type is the service's to refuse.
  return submitPackagingTask(body as TaskRequest, deduplicationV2Validation, submit);
}
