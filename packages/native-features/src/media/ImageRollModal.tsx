import type { ColorValue } from 'react-native';
import { MultiPicker, type MultiPickerProps } from './album/MultiPicker';
import { ImageStore } from './ImageStore';
import type { PickedImage } from './mediaKinds';
import { readPickedImage } from './readPickedAsset';

type ImageRollModalProps = {
  showImageRoll: boolean;
  setShowImageRoll: (isOpen: boolean) => void;
  maxCount?: number;
  initialSelectedImages?: readonly PickedImage[];
  confirmTextColor?: ColorValue;
  /** Without it the choice replaces the list of `ImageStore`. */
  onImagesSelected?: (images: PickedImage[]) => void;
};

/** Picks photos, and hands them over as it closes: what is pressed next already counts with them. */
export function ImageRollModal({
  showImageRoll,
  setShowImageRoll,
  maxCount = 9,
  initialSelectedImages,
  confirmTextColor,
  onImagesSelected = ImageStore.getState().updateImageStoreList,
}: ImageRollModalProps) {
  return (
    <PhotoPicker
      visible={showImageRoll}
      onClose={() => setShowImageRoll(false)}
      maxCount={maxCount}
      initialItems={initialSelectedImages}
      confirmTextColor={confirmTextColor}
      onPick={(images) => {
        setShowImageRoll(false);
        onImagesSelected(images);
      }}
    />
  );
}

type PhotoPickerProps = Omit<MultiPickerProps<PickedImage>, 'kind' | 'unit' | 'confirmText' | 'prepare'>;

/** The same for a caller that wants to know at once whether the user picked or left. */
export const PhotoPicker = (props: PhotoPickerProps) => (
  <MultiPicker {...props} kind="image" unit="张" confirmText="开始编辑" prepare={readPickedImage} />
);
