import { files } from 'platform/src/files/files';
import { useRef, useState } from 'react';
import type { SheetHandle } from '../core/config.types';
import { MediaPreviewBottomSheet } from '../media/MediaPreviewBottomSheet';
import type { InputFile } from './taskInput';

/** The local file opens faster, but may be deleted or on another phone. */
async function findUri({ localUri, uri }: InputFile) {
  const exists = localUri && (await files.stat(localUri).catch(() => undefined));
  return exists ? localUri : uri;
}

/** Shows an input file in full screen. The page renders `previewSheet`. */
export function useFilePreview(onHide?: () => void) {
  const sheet = useRef<SheetHandle>(null);
  const [shownFile, setShownFile] = useState<{ uri: string; kind: InputFile['kind'] }>();

  async function preview(file: InputFile) {
    setShownFile({ uri: await findUri(file), kind: file.kind });
    sheet.current?.show();
  }
  const previewSheet = (
    <MediaPreviewBottomSheet
      previewBottomSheetRef={sheet}
      previewUri={shownFile?.uri}
      previewType={shownFile?.kind}
      onHide={onHide}
    />
  );
  return { preview, previewSheet };
}
