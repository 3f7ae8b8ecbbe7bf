import { MAX_EPISODE_SELECTION } from './episodes';

/** The source of a remix: a drama from the search page, a cloud drive link, or the phone's album. */
export type HighMixMaterialSource = 'search' | 'baidu' | 'album';

/** Whether the service offers a source. Null while the configuration loads. */
export type SourceSupport = boolean | null;

/** Returns the selected source, or another one if the service does not offer it. */
export function resolveHighMixMaterialSource(
  selected: HighMixMaterialSource,
  hasRemoteSources: boolean,
  supportEpisodeImport: SourceSupport,
  supportCloudMaterial: SourceSupport,
): HighMixMaterialSource {
  if (!hasRemoteSources) return 'album';
  if (selected === 'search' && supportEpisodeImport === false) return supportCloudMaterial ? 'baidu' : 'album';
  if (selected === 'baidu' && supportCloudMaterial === false) return supportEpisodeImport ? 'search' : 'album';
  return selected;
}

const TILES_PER_ROW = 4;

/** In design units. Includes the tile that adds more videos. */
export function getAlbumContainerDesignHeight(videoCount: number) {
  const rows = Math.ceil((Math.min(videoCount, MAX_EPISODE_SELECTION) + 1) / TILES_PER_ROW);
  return Math.max(380, 90 + 158 * rows);
}
