import { useIsFocused } from 'expo-router';
import { useRef } from 'react';
import { LinearButton } from '../../../components/LinearButton';
import { BottomSheet } from '../../../components/sheets/BottomSheet';
import type { SheetHandle } from '../../../core/config.types';
import { useAbortSignal } from '../../../core/navigation/useAbortSignal';
import { rpx } from '../../../core/theme/rpx';
import { showToast } from '../../../core/toast';
import { type ComicUnit, getUnitImageUrl } from '../comicUnits';
import { ExportOptions } from './ExportOptions';
import { ExportProgress } from './ExportProgress';
import { ExportResult } from './ExportResult';
import { useAlbumExport } from './useAlbumExport';
import { useDownloadLink } from './useDownloadLink';

/** Exports the selected images to the phone's album, or by a download link for a computer. */
export function ComicExportControl({ taskId, selected }: { taskId: string; selected: readonly ComicUnit[] }) {
  const sheet = useRef<SheetHandle>(null);
  const isSheetOpen = useRef(false);
  const abortSignal = useAbortSignal(useIsFocused());
  const albumExport = useAlbumExport(taskId, (note) => (abortSignal.current && isSheetOpen.current) || showToast(note));
  const downloadLink = useDownloadLink(taskId);

  function open() {
    if (selected.length === 0) return showToast('请先选择漫画');
    albumExport.reset();
    sheet.current?.show();
    void downloadLink.prepare(selected.map(getUnitImageUrl).filter(Boolean));
  }

  const { state } = albumExport;
  return (
    <>
      <LinearButton text="批量下载" width={rpx(320)} height={rpx(80)} onPress={open} />
      <BottomSheet
        ref={sheet}
        title="批量导出漫画"
        onShow={() => (isSheetOpen.current = true)}
        onHide={() => (isSheetOpen.current = false)}
      >
        {state ? null : <ExportOptions onSave={() => albumExport.save(selected)} onCopyLink={downloadLink.copy} />}
        {state?.status === 'running' ? <ExportProgress {...state} /> : null}
        {state?.status === 'ended' ? <ExportResult {...state} onRetry={albumExport.retry} /> : null}
      </BottomSheet>
    </>
  );
}
