import { type GalleryAsset, gallery, type MediaKind } from 'platform/src/gallery/gallery';
import { AppState } from 'react-native';
import { uniqueBy } from '../../core/requests/pagedList';
import { logVideoRoll } from './videoRollLog';

export type AlbumState =
  | { status: 'loading' }
  | { status: 'denied' }
  | { status: 'failed'; error: unknown }
  /** `isLimited`: the user allows access to some files only. */
  | { status: 'ready'; albumId?: string; assets: GalleryAsset[]; isLimited: boolean };

export type AlbumQuery = { kind: MediaKind; albumId?: string; pageSize: number };

/**
 * Loads an album page by page. Reloads it when files are added or removed, and when the user returns to the app, as the
 * permission may have changed. Loads run one after another, so that they don't mix their pages.
 */
export function openAlbum({ kind, albumId, pageSize }: AlbumQuery, onState: (state: AlbumState) => void) {
  let isOpen = true;
  let assets: GalleryAsset[] = [];
  let isLimited = false;
  let hasMore = false;
  let queue = Promise.resolve();
  const queuedLoads = new Set<() => Promise<void>>();

  const report = (state: AlbumState) => {
    if (kind === 'video') logVideoRoll('读取相册', state.status, { albumId, count: assets.length });
    if (isOpen) onState(state);
  };
  const enqueue = (load: () => Promise<void>) => {
    if (queuedLoads.has(load)) return;
    queuedLoads.add(load);
    queue = queue.then(async () => {
      queuedLoads.delete(load);
      if (isOpen) await load();
    });
  };

  async function loadFromStart(getAccess: typeof gallery.getAccess) {
    try {
      const access = await getAccess(kind);
      if (access === 'denied' || access === 'blocked') return report({ status: 'denied' });
      isLimited = access === 'limited';
      const limit = Math.max(assets.length, pageSize);
      assets = await gallery.listAssets({ kind, albumId, offset: 0, limit });
      hasMore = assets.length === limit;
      report({ status: 'ready', albumId, assets, isLimited });
    } catch (error) {
      report({ status: 'failed', error });
    }
  }
  const open = () => loadFromStart(gallery.requestAccess);
  const refresh = () => loadFromStart(gallery.getAccess);

  async function loadMore() {
    if (!hasMore) return;
    try {
      const page = await gallery.listAssets({ kind, albumId, offset: assets.length, limit: pageSize });
      hasMore = page.length === pageSize;
      // If a photo was added, the next page repeats the last photo of the previous one.
      assets = uniqueBy([...assets, ...page], ({ id }) => id);
      report({ status: 'ready', albumId, assets, isLimited });
    } catch (error) {
      console.warn('The next page of the album could not be loaded', error);
    }
  }

  enqueue(open);
  const removeListener = gallery.onChange(() => enqueue(refresh));
  const appState = AppState.addEventListener('change', (state) => {
    if (state === 'active') enqueue(refresh);
  });
  return {
    reload: () => enqueue(open),
    loadMore: () => enqueue(loadMore),
    close() {
      isOpen = false;
      removeListener();
      appState.remove();
    },
  };
}
