import { files } from 'platform/src/files/files';
import { useRef, useState } from 'react';
import type { SheetHandle } from '../core/config.types';
import { MediaPreviewBottomSheet } from '../media/MediaPreviewBottomSheet';
import type { InputFile } from './taskInput';

/** The copy on this phone opens at once, but it may be gone, or have been another phone's. */
async function findAddress({ localUri, uri }: InputFile) {
  const isHere = localUri && (await files.stat(localUri).catch(() => undefined));
  return isHere ? localUri : uri;
}

/** Opens a file that a task was made from over the whole screen. The page draws the sheet. */
export function useFilePreview(onHide?: () => void) {
  const sheet = useRef<SheetHandle>(null);
  const [shown, setShown] = useState<{ uri: string; kind: InputFile['kind'] }>();

  async function preview(file: InputFile) {
    setShown({ uri: await findAddress(file), kind: file.kind });
    sheet.current?.show();
  }
  const previewSheet = (
    <MediaPreviewBottomSheet
      previewBottomSheetRef={sheet}
      previewUri={shown?.uri}
      previewType={shown?.kind}
      onHide={onHide}
    />
  );
  return { preview, previewSheet };
}
