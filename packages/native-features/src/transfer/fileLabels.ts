import { toPath } from 'platform/src/files/localPath';
import { useEffect, useEffectEvent } from 'react';

type PageFile = { uri: string; label: string };

/** One function for each open component with files, the newest first. */
const fileLists: (() => readonly PageFile[])[] = [];

/** Names the page's files for error messages, for example "第2张图片". */
export function useFileLabels(listFiles: () => readonly PageFile[]) {
  const listLatest = useEffectEvent(listFiles);
  useEffect(() => {
    const fileList = () => listLatest();
    fileLists.unshift(fileList);
    return () => {
      fileLists.splice(fileLists.indexOf(fileList), 1);
    };
  }, []);
}

export const getFileLabel = (file: string) =>
  fileLists.flatMap((listFiles) => listFiles()).find(({ uri }) => toPath(uri) === toPath(file))?.label ?? '素材';
