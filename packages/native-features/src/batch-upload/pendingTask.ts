import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import type { OSSUploadResult } from '../transfer/useOSSUpload';

/** A task whose files are uploaded. */
export type PendingTask = Omit<VideoTaskHandOff, 'videoUrls' | 'videoFingerprints'> & {
  uploadedUrls: string[];
  videoFingerprints: string[];
};

/** What a task is made from. `stored` holds what was uploaded, by its address on the phone. */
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
