import { toPath } from 'platform/src/files/localPath';
import { useEffect, useEffectEvent } from 'react';

type NamedFile = { uri: string; name: string };

/** For each part of an open page that holds files, what it calls them. The newest first. */
const holders: (() => readonly NamedFile[])[] = [];

/** Names the files of a page, like "第2张图片": whoever has lost one of them then hears which. */
export function useFileNames(listFiles: () => readonly NamedFile[]) {
  const listNow = useEffectEvent(listFiles);
  useEffect(() => {
    const holder = () => listNow();
    holders.unshift(holder);
    return () => {
      holders.splice(holders.indexOf(holder), 1);
    };
  }, []);
}

export const getFileName = (file: string) =>
  holders.flatMap((listFiles) => listFiles()).find(({ uri }) => toPath(uri) === toPath(file))?.name ?? '素材';
