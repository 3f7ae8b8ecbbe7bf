import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { type Files, files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';
import { toSecureUrl } from 'platform/src/files/secureUrl';
import { type FeatureData, shouldDecryptWeChatChannelsVideo } from './linkedVideos';
import { isMp4 } from './mp4File';

const MAX_CACHED = 3;

type Preparation = { sourcePath: string; decodeKey: string; targetPath: string };

/** Copies a playable video to `targetPath`. Rejects an encrypted video, as the app can't decrypt it yet. */
export async function prepareWeChatChannelsFile({ sourcePath, targetPath }: Preparation) {
  await files.copy(sourcePath, targetPath);
  if (await isMp4(targetPath)) return targetPath;
  await files.remove(targetPath);
  throw new Error('视频处理失败');
}

type Progress = (percent: number) => void;
type Headers = Record<string, string>;

type PreviewRequest = {
  videoUrl: string;
  featureData?: FeatureData;
  downloadFile: (url: string, onProgress?: Progress, headers?: Headers) => Promise<string>;
  headers?: Headers;
  onProgress?: Progress;
  /** Identifies the video in the cache. Needed if `videoUrl` changes. */
  cacheKeySource?: string;
  /** Also downloads videos without a decode key, which otherwise play from their URL. */
  downloadBeforePreview?: boolean;
  cacheDirectoryPath?: string;
  fileSystem?: Files;
  prepareFile?: (preparation: Preparation) => Promise<string>;
};

/** Path of the prepared file → preparation in progress. */
const preparations = new Map<string, Promise<string>>();

/** Returns the URL or the path to play. Downloads videos with a decode key to the cache, as they may be encrypted. */
export async function preparePreviewVideoSource(request: PreviewRequest) {
  const { videoUrl, featureData, downloadFile, headers, onProgress, cacheKeySource, fileSystem = files } = request;
  if (!shouldDecryptWeChatChannelsVideo(featureData, videoUrl))
    return request.downloadBeforePreview ? downloadFile(videoUrl, onProgress, headers) : videoUrl;

  const { cacheDirectoryPath = fileSystem.cacheDirectory, prepareFile = prepareWeChatChannelsFile } = request;
  const decodeKey = featureData?.decode_key ?? '';
  const folder = `${toPath(cacheDirectoryPath)}/wechat_channels_video`;
  const name = bytesToHex(sha256(utf8ToBytes(JSON.stringify([cacheKeySource || videoUrl, decodeKey]))));
  const target = `${folder}/${name}.mp4`;

  async function prepare() {
    if ((await fileSystem.stat(target))?.size) return target;
    const sourcePath = await downloadFile(toSecureUrl(videoUrl), onProgress, headers);
    const partialFile = `${target}.part`;
    try {
      await prepareFile({ sourcePath, decodeKey, targetPath: partialFile });
    } finally {
      await fileSystem.remove(sourcePath);
    }
    await fileSystem.move(partialFile, target);
    await removeOldest();
    return target;
  }

  async function removeOldest() {
    const isInProgress = (path: string) => [...preparations.keys()].some((file) => path.startsWith(file));
    const others = (await fileSystem.list(folder)).filter(({ path }) => !isInProgress(path));
    others.sort((one, other) => other.modifiedAt - one.modifiedAt);
    for (const { path } of others.slice(MAX_CACHED - 1)) await fileSystem.remove(path);
  }

  const preparation = preparations.get(target) ?? prepare().finally(() => preparations.delete(target));
  preparations.set(target, preparation);
  return preparation;
}
