import type { PendingTask, VideoTaskHandOff } from '../creation/useVideoTaskStore';
import type { OSSUploadResult } from '../transfer/useOSSUpload';

/** What the task progress page makes the task from. `stored` holds what was uploaded, by its address on the phone. */
export function toPendingTask(
  { videoUrls, videoFingerprints: known = [], ...task }: VideoTaskHandOff,
  stored: ReadonlyMap<string, OSSUploadResult>,
): PendingTask {
  const fingerprints = videoUrls.map((address, index) => {
    const upload = stored.get(address);
    return (upload ? upload.fingerprint : known[index]) ?? '';
  });
  return {
    ...task,
    uploadedUrls: videoUrls.map((address) => stored.get(address)?.url ?? address),
    videoFingerprints: fingerprints.some(Boolean) ? fingerprints : [],
  };
}
