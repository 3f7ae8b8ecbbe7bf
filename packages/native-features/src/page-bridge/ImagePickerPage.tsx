import { useEffect, useRef, useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { getAssetLocalPathAndSize } from '../media/assetFile';
import { PhotoPicker } from '../media/ImageRollModal';
import type { PickedImage } from '../media/mediaKinds';
import { type ImagePickerResult, ImagePickerStore, type PickedAsset } from './ImagePickerStore';

const VIDEO_ENDING = /\.(mp4|mov)$/i;

async function toPickedAsset(image: PickedImage): Promise<PickedAsset> {
  const { id, uri, localUri, fileSize, width = 0, height = 0, duration = 0, filename = '' } = image;
  const { size = 0 } = await getAssetLocalPathAndSize(id, localUri, fileSize);
  return {
    uri,
    type: VIDEO_ENDING.test(uri) ? 'video' : 'image',
    width,
    height,
    fileSize: size,
    duration: Math.round(duration),
    fileName: filename,
  };
}

/** Answers the request that waits when the page opens, once. A newer one is for another page. */
function useWaitingRequest() {
  const [{ maxCount, resolveCallback: waiting }] = useState(ImagePickerStore.getState);
  const isAnswered = useRef(false);
  /** False: it has its answer already. */
  const answer = (result: ImagePickerResult) => {
    if (isAnswered.current) return false;
    isAnswered.current = true;
    const store = ImagePickerStore.getState();
    if (store.resolveCallback === waiting) store.resolve(result);
    return true;
  };
  const latestAnswer = useRef(answer);
  useEffect(
    () => () => {
      latestAnswer.current({ canceled: true });
    },
    [],
  );
  return { maxCount, answer };
}

/** 图片选择 for web pages: nothing but the picker shows, above the page that asked. */
export function ImagePickerPage() {
  const { maxCount, answer } = useWaitingRequest();
  const [isOpen, setOpen] = useState(true);

  const leave = (result: ImagePickerResult) => {
    if (!answer(result)) return;
    setOpen(false);
    goBackOrHome();
  };
  const pick = async (images: PickedImage[]) => {
    const assets = await Promise.all(images.map(toPickedAsset));
    leave({ canceled: false, assets });
  };

  return <PhotoPicker visible={isOpen} maxCount={maxCount} onClose={() => leave({ canceled: true })} onPick={pick} />;
}
