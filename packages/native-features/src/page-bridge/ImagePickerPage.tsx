import { useEffect, useRef, useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { getAssetLocalPathAndSize } from '../media/assetFile';
import { PhotoPicker } from '../media/ImageRollModal';
import type { PickedImage } from '../media/mediaKinds';
import { type ImagePickerResult, ImagePickerStore, type PickedAsset } from './ImagePickerStore';

const VIDEO_EXTENSION = /\.(mp4|mov)$/i;

async function toPickedAsset(image: PickedImage): Promise<PickedAsset> {
  const { id, uri, localUri, fileSize, width = 0, height = 0, duration = 0, filename = '' } = image;
  const { size = 0 } = await getAssetLocalPathAndSize(id, localUri, fileSize);
  return {
    uri,
    type: VIDEO_EXTENSION.test(uri) ? 'video' : 'image',
    width,
    height,
    fileSize: size,
    duration: Math.round(duration),
    fileName: filename,
  };
}

/** The request that is pending when the page opens. A newer request belongs to another picker page. */
function usePendingRequest() {
  const [{ maxCount, resolveCallback }] = useState(ImagePickerStore.getState);
  const hasResponded = useRef(false);
  /** Resolves the request. Returns false if it was already resolved. */
  const respond = (result: ImagePickerResult) => {
    if (hasResponded.current) return false;
    hasResponded.current = true;
    const store = ImagePickerStore.getState();
    if (store.resolveCallback === resolveCallback) store.resolve(result);
    return true;
  };
  const latestRespond = useRef(respond);
  useEffect(
    () => () => {
      latestRespond.current({ canceled: true });
    },
    [],
  );
  return { maxCount, respond };
}

/** 图片选择 for web pages: shows only the picker, above the calling page. */
export function ImagePickerPage() {
  const { maxCount, respond } = usePendingRequest();
  const [isOpen, setOpen] = useState(true);

  const close = (result: ImagePickerResult) => {
    if (!respond(result)) return;
    setOpen(false);
    goBackOrHome();
  };
  const pick = async (images: PickedImage[]) => {
    const assets = await Promise.all(images.map(toPickedAsset));
    close({ canceled: false, assets });
  };

  return <PhotoPicker visible={isOpen} maxCount={maxCount} onClose={() => close({ canceled: true })} onPick={pick} />;
}
