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
  /** Default: replaces the images in `ImageStore`. */
  onImagesSelected?: (images: PickedImage[]) => void;
};

/** Calls `onImagesSelected` before the closing animation, so that the next press on the page uses the new images. */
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

/** For callers that close the picker themselves. `onClose` is only called if the user cancels. */
export const PhotoPicker = (props: PhotoPickerProps) => (
  <MultiPicker {...props} kind="image" unit="张" confirmText="开始编辑" prepare={readPickedImage} />
);
