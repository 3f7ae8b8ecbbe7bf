import type { ColorValue } from 'react-native';
import { isOpen, useOwnPage } from '../core/pagesInFront';
import { MultiPicker, type MultiPickerProps } from './album/MultiPicker';
import { ImageStore } from './ImageStore';
import type { PickedImage } from './mediaKinds';
import { readPickedImage } from './readPickedAsset';

/** The caller's page stands still again by then, and may open a window of its own. */
const DELIVERY_DELAY_MS = 600;

type ImageRollModalProps = {
  showImageRoll: boolean;
  setShowImageRoll: (isOpen: boolean) => void;
  maxCount?: number;
  initialSelectedImages?: readonly PickedImage[];
  confirmTextColor?: ColorValue;
  /** Without it the choice replaces the list of `ImageStore`. */
  onImagesSelected?: (images: PickedImage[]) => void;
};

/**
 * Picks photos. The choice arrives also when the caller drops this component as soon as it closes, but not when the
 * user has left the page by then.
 */
export function ImageRollModal({
  showImageRoll,
  setShowImageRoll,
  maxCount = 9,
  initialSelectedImages,
  confirmTextColor,
  onImagesSelected = ImageStore.getState().updateImageStoreList,
}: ImageRollModalProps) {
  const page = useOwnPage();
  const close = () => setShowImageRoll(false);
  return (
    <PhotoPicker
      visible={showImageRoll}
      onClose={close}
      maxCount={maxCount}
      initialItems={initialSelectedImages}
      confirmTextColor={confirmTextColor}
      onPick={(images) => {
        close();
        setTimeout(() => isOpen(page) && onImagesSelected(images), DELIVERY_DELAY_MS);
      }}
    />
  );
}

type PhotoPickerProps = Omit<MultiPickerProps<PickedImage>, 'kind' | 'unit' | 'confirmText' | 'prepare'>;

/** The same for a caller that wants to know at once whether the user picked or left. */
export const PhotoPicker = (props: PhotoPickerProps) => (
  <MultiPicker {...props} kind="image" unit="张" confirmText="开始编辑" prepare={readPickedImage} />
);
