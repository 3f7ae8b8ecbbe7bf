import { type GalleryAsset, gallery, type MediaKind } from 'platform/src/gallery/gallery';
import { AppState } from 'react-native';
import { uniqueBy } from '../../core/requests/pagedList';
import { logVideoRoll } from './videoRollLog';

export type AlbumState =
  | { status: 'loading' }
  /** The user does not let the app see the album. */
  | { status: 'refused' }
  | { status: 'failed'; error: unknown }
  /** `isLimited`: the user opened only a part of it. */
  | { status: 'ready'; albumId?: string; assets: GalleryAsset[]; isLimited: boolean };

export type AlbumQuery = { kind: MediaKind; albumId?: string; pageSize: number };

/**
 * Reads an album page by page and keeps up with it: photos are taken, and access is given in the settings, while it
 * is open. One reading waits for the other, so that pages neither mix nor repeat.
 */
export function openAlbum({ kind, albumId, pageSize }: AlbumQuery, onState: (state: AlbumState) => void) {
  let isOpen = true;
  let assets: GalleryAsset[] = [];
  let isLimited = false;
  let hasMore = false;
  let readings = Promise.resolve();
  const waiting = new Set<() => Promise<void>>();

  const tell = (state: AlbumState) => {
    if (kind === 'video') logVideoRoll('读取相册', state.status, { albumId, count: assets.length });
    if (isOpen) onState(state);
  };
  const read = (reading: () => Promise<void>) => {
    if (waiting.has(reading)) return;
    waiting.add(reading);
    readings = readings.then(async () => {
      waiting.delete(reading);
      if (isOpen) await reading();
    });
  };

  async function readFromStart(getAccess: typeof gallery.access) {
    try {
      const access = await getAccess(kind);
      if (access === 'denied' || access === 'blocked') return tell({ status: 'refused' });
      isLimited = access === 'limited';
      const limit = Math.max(assets.length, pageSize);
      assets = await gallery.assets({ kind, albumId, offset: 0, limit });
      hasMore = assets.length === limit;
      tell({ status: 'ready', albumId, assets, isLimited });
    } catch (error) {
      tell({ status: 'failed', error });
    }
  }
  const open = () => readFromStart(gallery.requestAccess);
  const refresh = () => readFromStart(gallery.access);

  async function readOn() {
    if (!hasMore) return;
    try {
      const page = await gallery.assets({ kind, albumId, offset: assets.length, limit: pageSize });
      hasMore = page.length === pageSize;
      // A photo taken since the last page has moved the others on.
      assets = uniqueBy([...assets, ...page], ({ id }) => id);
      tell({ status: 'ready', albumId, assets, isLimited });
    } catch (error) {
      console.warn('The album did not read on', error);
    }
  }

  read(open);
  const stopWatching = gallery.onChange(() => read(refresh));
  const appState = AppState.addEventListener('change', (state) => {
    if (state === 'active') read(refresh);
  });
  return {
    readAgain: () => read(open),
    readOn: () => read(readOn),
    close() {
      isOpen = false;
      stopWatching();
      appState.remove();
    },
  };
}
