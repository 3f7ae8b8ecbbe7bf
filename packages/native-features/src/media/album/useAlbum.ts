import { useEffect, useRef, useState } from 'react';
import { type AlbumQuery, type AlbumState, openAlbum } from './albumReader';

/** `albumId`: undefined for all albums. */
export function useAlbum({ kind, albumId, pageSize }: AlbumQuery) {
  const [album, setAlbum] = useState<AlbumState>({ status: 'loading' });
  const reader = useRef<ReturnType<typeof openAlbum>>(null);
  useEffect(() => {
    const opened = openAlbum({ kind, albumId, pageSize }, setAlbum);
    reader.current = opened;
    return opened.close;
  }, [kind, albumId, pageSize]);
  return { album, loadMore: () => reader.current?.loadMore(), reload: () => reader.current?.reload() };
}
