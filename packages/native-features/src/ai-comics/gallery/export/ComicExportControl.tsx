import { useIsFocused } from 'expo-router';
import { useRef } from 'react';
import { LinearButton } from '../../../components/LinearButton';
import { BottomSheet } from '../../../components/sheets/BottomSheet';
import type { SheetHandle } from '../../../core/config.types';
import { useAbortSignal } from '../../../core/navigation/useAbortSignal';
import { rpx } from '../../../core/theme/rpx';
import { showToast } from '../../../core/toast';
import { type ComicUnit, getUnitPicture } from '../comicUnits';
import { ExportProgress } from './ExportProgress';
import { ExportResult } from './ExportResult';
import { ExportWays } from './ExportWays';
import { useAlbumExport } from './useAlbumExport';
import { useDownloadLink } from './useDownloadLink';

/** Takes the selected pictures along, to the phone's album or to a computer. */
export function ComicExportControl({ taskId, selected }: { taskId: string; selected: readonly ComicUnit[] }) {
  const sheet = useRef<SheetHandle>(null);
  const isShown = useRef(false);
  const visit = useAbortSignal(useIsFocused());
  const album = useAlbumExport(taskId, (note) => (visit.current && isShown.current) || showToast(note));
  const link = useDownloadLink(taskId);

  function open() {
    if (selected.length === 0) return showToast('请先选择漫画');
    album.startAnew();
    sheet.current?.show();
    void link.prepare(selected.map(getUnitPicture).filter(Boolean));
  }

  const { state } = album;
  return (
    <>
      <LinearButton text="批量下载" width={rpx(320)} height={rpx(80)} onPress={open} />
      <BottomSheet
        ref={sheet}
        title="批量导出漫画"
        onShow={() => (isShown.current = true)}
        onHide={() => (isShown.current = false)}
      >
        {state ? null : <ExportWays onSave={() => album.save(selected)} onCopyLink={link.copy} />}
        {state?.status === 'running' ? <ExportProgress {...state} /> : null}
        {state?.status === 'ended' ? <ExportResult {...state} onRetry={album.retry} /> : null}
      </BottomSheet>
    </>
  );
}
