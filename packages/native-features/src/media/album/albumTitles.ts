import type { MediaKind } from '../mediaKinds';

/** As phones call what lies in their albums. */
export const ALBUM_WORDS: Record<MediaKind, string> = { image: '照片', video: '视频', audio: '音频' };

export const getAllTitle = (kind: MediaKind) => `所有${ALBUM_WORDS[kind]}`;
