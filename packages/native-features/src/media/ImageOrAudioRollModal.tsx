import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { AlbumPicker } from './album/AlbumPicker';
import { MultiPicker } from './album/MultiPicker';
import type { Selectable } from './album/useAssetSelection';
import { isAudioExtensionAllowed } from './audioExtension';
import { MEDIA_KIND_NAMES, type MediaKind, type PickedMediaAsset } from './mediaKinds';
import { readPickedAsset } from './readPickedAsset';

const AUDIO_PAGE_SIZE = 20;

type SharedProps = {
  showImageRoll: boolean;
  setShowImageRoll: (isOpen: boolean) => void;
  fileType?: MediaKind;
};

type MultipleProps<File extends Selectable> = SharedProps & {
  maxCount?: number;
  selectedFiles?: readonly File[];
  onImagesSelected?: (files: (File | PickedMediaAsset)[]) => void;
};

type SingleProps = SharedProps & {
  /** For example ".mp3". Empty: all audio files. */
  allowedAudioFileExtensions?: readonly string[];
  onImageSelected?: (file: PickedMediaAsset) => void;
};

type ImageOrAudioRollModalProps<File extends Selectable> = MultipleProps<File> &
  SingleProps & {
    mode?: 'multiple' | 'single';
  };

/** Lets the user pick one or several files of one kind from the album. */
export const ImageOrAudioRollModal = <File extends Selectable = PickedMediaAsset>({
  mode = 'multiple',
  ...props
}: ImageOrAudioRollModalProps<File>) =>
  mode === 'single' ? <SingleFilePicker {...props} /> : <MultipleFilesPicker {...props} />;

const getPageSize = (kind: MediaKind) => (kind === 'audio' ? AUDIO_PAGE_SIZE : undefined);

function MultipleFilesPicker<File extends Selectable>({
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
  const abortSignal = useAbortSignal(showImageRoll);
  const close = () => setShowImageRoll(false);

  const pick = async (asset: GalleryAsset) => {
    const signal = abortSignal.current;
    if (!signal) return;
    if (fileType === 'audio' && !isAudioExtensionAllowed(asset.filename, asset.uri, allowedAudioFileExtensions)) {
      showToast('仅支持 MP3、WAV 格式');
      return;
    }
    // Ignores further taps while the file is read.
    abortSignal.current = null;
    const file = await readPickedAsset(asset).catch((error) =>
      console.warn('The picked file could not be read', error),
    );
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
