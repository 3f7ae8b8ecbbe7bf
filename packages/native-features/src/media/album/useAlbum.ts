import { useEffect, useRef, useState } from 'react';
import { type AlbumQuery, type AlbumState, openAlbum } from './albumReader';

/** The photos, videos or sounds of one album, or of all. `readOn` adds a page, `readAgain` is for after a failure. */
export function useAlbum({ kind, albumId, pageSize }: AlbumQuery) {
  const [album, setAlbum] = useState<AlbumState>({ status: 'loading' });
  const reader = useRef<ReturnType<typeof openAlbum>>(null);
  useEffect(() => {
    const opened = openAlbum({ kind, albumId, pageSize }, setAlbum);
    reader.current = opened;
    return opened.close;
  }, [kind, albumId, pageSize]);
  return { album, readOn: () => reader.current?.readOn(), readAgain: () => reader.current?.readAgain() };
}
