import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { AlbumPicker } from './album/AlbumPicker';
import { MultiPicker } from './album/MultiPicker';
import type { Markable } from './album/useMarks';
import { isAudioExtensionAllowed } from './audioExtension';
import { MEDIA_KIND_NAMES, type MediaKind, type PickedMediaAsset } from './mediaKinds';
import { readPickedAsset } from './readPickedAsset';

const SOUNDS_PER_PAGE = 20;

type SharedProps = {
  showImageRoll: boolean;
  setShowImageRoll: (isOpen: boolean) => void;
  fileType?: MediaKind;
};

type MultipleProps<File extends Markable> = SharedProps & {
  maxCount?: number;
  selectedFiles?: readonly File[];
  onImagesSelected?: (files: (File | PickedMediaAsset)[]) => void;
};

type SingleProps = SharedProps & {
  /** Like ".mp3". None: any sound will do. */
  allowedAudioFileExtensions?: readonly string[];
  onImageSelected?: (file: PickedMediaAsset) => void;
};

type ImageOrAudioRollModalProps<File extends Markable> = MultipleProps<File> &
  SingleProps & {
    mode?: 'multiple' | 'single';
  };

/** Picks one file or several of one kind, and hands them over as it closes. */
export const ImageOrAudioRollModal = <File extends Markable = PickedMediaAsset>({
  mode = 'multiple',
  ...props
}: ImageOrAudioRollModalProps<File>) =>
  mode === 'single' ? <SingleFilePicker {...props} /> : <SeveralFilesPicker {...props} />;

const getPageSize = (kind: MediaKind) => (kind === 'audio' ? SOUNDS_PER_PAGE : undefined);

function SeveralFilesPicker<File extends Markable>({
  showImageRoll,
  setShowImageRoll,
  fileType = 'image',
  maxCount = 9,
  selectedFiles,
  onImagesSelected,
}: MultipleProps<File>) {
  const close = () => setShowImageRoll(false);
  return (
    <MultiPicker<File | PickedMediaAsset>
      visible={showImageRoll}
      onClose={close}
      kind={fileType}
      pageSize={getPageSize(fileType)}
      maxCount={maxCount}
      initialItems={selectedFiles}
      prepare={readPickedAsset}
      onPick={(files) => {
        close();
        onImagesSelected?.(files);
      }}
    />
  );
}

function SingleFilePicker({
  showImageRoll,
  setShowImageRoll,
  fileType = 'image',
  allowedAudioFileExtensions = [],
  onImageSelected,
}: SingleProps) {
  const visit = useAbortSignal(showImageRoll);
  const close = () => setShowImageRoll(false);

  const pick = async (asset: GalleryAsset) => {
    const signal = visit.current;
    if (!signal) return;
    if (fileType === 'audio' && !isAudioExtensionAllowed(asset.filename, asset.uri, allowedAudioFileExtensions)) {
      showToast('仅支持 MP3、WAV 格式');
      return;
    }
    // A second quick tap is no second choice.
    visit.current = null;
    const file = await readPickedAsset(asset).catch((error) => console.warn('The file cannot be picked', error));
    if (signal.aborted) return;
    close();
    if (file) onImageSelected?.(file);
    else showToast(`${MEDIA_KIND_NAMES[fileType]}获取失败`);
  };

  return (
    <AlbumPicker
      visible={showImageRoll}
      onClose={close}
      kind={fileType}
      pageSize={getPageSize(fileType)}
      onPress={pick}
    />
  );
}
