import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { type Files, files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';
import { toSecureUrl } from 'platform/src/files/secureUrl';
import { type FeatureData, shouldDecryptWeChatChannelsVideo } from './linkedVideos';
import { isMp4 } from './mp4File';

const KEPT = 3;

type Preparation = { sourcePath: string; decodeKey: string; targetPath: string };

/**
 * Makes a playable file of a downloaded WeChat Channels video. Those that come scrambled cannot be opened yet: they
 * fail here, so that none is shown as ready.
 */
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
  downloadFile: (address: string, onProgress?: Progress, headers?: Headers) => Promise<string>;
  headers?: Headers;
  onProgress?: Progress;
  /** Tells the video when its address changes from time to time. */
  cacheKeySource?: string;
  /** Fetches an ordinary video too, instead of playing it from the web. */
  downloadBeforePreview?: boolean;
  cacheDirectoryPath?: string;
  fileSystem?: Files;
  prepareFile?: (preparation: Preparation) => Promise<string>;
};

/** By the file that they make. */
const running = new Map<string, Promise<string>>();

/** An address or a path from which the video plays. */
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
    const unfinished = `${target}.part`;
    try {
      await prepareFile({ sourcePath, decodeKey, targetPath: unfinished });
    } finally {
      await fileSystem.remove(sourcePath);
    }
    await fileSystem.move(unfinished, target);
    await removeOlder();
    return target;
  }

  async function removeOlder() {
    const isInWork = (path: string) => [...running.keys()].some((file) => path.startsWith(file));
    const others = (await fileSystem.list(folder)).filter(({ path }) => !isInWork(path));
    others.sort((one, other) => other.modifiedAt - one.modifiedAt);
    for (const { path } of others.slice(KEPT - 1)) await fileSystem.remove(path);
  }

  const preparation = running.get(target) ?? prepare().finally(() => running.delete(target));
  running.set(target, preparation);
  return preparation;
}
