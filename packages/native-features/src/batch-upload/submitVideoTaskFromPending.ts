import type { TaskRequest } from '../core/api/taskRecords';
import { type Submit, submitPackagingTask } from '../creation/packagingSubmission';
import type { PendingTask } from './pendingTask';

export function submitVideoTaskFromPending<Response>(pending: PendingTask, submit: Submit<Response>) {
  const { uploadedUrls, videoFingerprints, extra, params, deduplicationV2Validation } = pending;
  const body = {
    video_urls: uploadedUrls,
    ...(videoFingerprints.length > 0 && { video_fingerprints: videoFingerprints }),
    extra,
    ...params,
  };
  // The cast ignores that `params` may lack the `task_type`. The service then rejects the request.
  return submitPackagingTask(body as TaskRequest, deduplicationV2Validation, submit);
}
