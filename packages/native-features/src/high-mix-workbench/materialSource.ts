import { MAX_EPISODE_SELECTION } from './episodes';

/** Where the material of a remix comes from: a drama, a cloud drive link, or the phone's album. */
export type HighMixMaterialSource = 'search' | 'baidu' | 'album';

/** Whether the service offers a source. Null: its configuration is still on its way. */
export type SourceSupport = boolean | null;

/** The source to show: the one that was asked for, or the next best when that is not offered. */
export function resolveHighMixMaterialSource(
  asked: HighMixMaterialSource,
  areRemoteSourcesOffered: boolean,
  supportEpisodeImport: SourceSupport,
  supportCloudMaterial: SourceSupport,
): HighMixMaterialSource {
  if (!areRemoteSourcesOffered) return 'album';
  if (asked === 'search' && supportEpisodeImport === false) return supportCloudMaterial ? 'baidu' : 'album';
  if (asked === 'baidu' && supportCloudMaterial === false) return supportEpisodeImport ? 'search' : 'album';
  return asked;
}

const TILES_PER_ROW = 4;

/** In design units. Besides the videos there is a tile that adds more. */
export function getAlbumContainerDesignHeight(videoCount: number) {
  const rows = Math.ceil((Math.min(videoCount, MAX_EPISODE_SELECTION) + 1) / TILES_PER_ROW);
  return Math.max(380, 90 + 158 * rows);
}
