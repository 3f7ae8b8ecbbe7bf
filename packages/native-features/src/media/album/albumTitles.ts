import type { MediaKind } from '../mediaKinds';

/** The words that phones use in their albums. */
export const ALBUM_KIND_NAMES: Record<MediaKind, string> = { image: '照片', video: '视频', audio: '音频' };

export const getAllTitle = (kind: MediaKind) => `所有${ALBUM_KIND_NAMES[kind]}`;
