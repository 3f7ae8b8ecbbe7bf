import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import type { Uploads } from './fileBatch';

/** A request whose files are uploaded. */
export type PendingTask = Omit<VideoTaskHandOff, 'videoUrls' | 'videoFingerprints'> & {
  uploadedUrls: string[];
  videoFingerprints: string[];
};

export function toPendingTask(
  { videoUrls, videoFingerprints: savedFingerprints = [], ...task }: VideoTaskHandOff,
  uploads: Uploads,
): PendingTask {
  const fingerprints = videoUrls.map((uri, index) => {
    const upload = uploads.get(uri);
    return (upload ? upload.fingerprint : savedFingerprints[index]) ?? '';
  });
  return {
    ...task,
    uploadedUrls: videoUrls.map((uri) => uploads.get(uri)?.url ?? uri),
    videoFingerprints: fingerprints.some(Boolean) ? fingerprints : [],
  };
}
