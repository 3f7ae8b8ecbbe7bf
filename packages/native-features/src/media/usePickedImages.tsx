import { useEffect, useRef, useState } from 'react';
import type { ColorValue } from 'react-native';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { useFileLabels } from '../transfer/fileLabels';
import { ImageRollModal } from './ImageRollModal';
import type { PickedImage } from './mediaKinds';
import { findImageProblem } from './pickedImageChecks';

type PickedImagesOptions = {
  value: readonly PickedImage[];
  onChange: (images: PickedImage[]) => void;
  maxCount: number;
  /** Name of a single image in error messages. */
  name?: string;
  /** The album opens with the current images selected, so the user can also reorder and remove them there. */
  isPreselected?: boolean;
  /** Returns a message if the images can't be used. Then `value` does not change. */
  findProblem?: (images: readonly PickedImage[]) => Promise<string | undefined>;
  confirmTextColor?: ColorValue;
};

/**
 * Returns the form's images after a pick in the album. `preselected` are the images that were selected when the album
 * opened. Since then the form may have changed: removed images stay removed, and uploaded ones keep their URL.
 */
export function mergePickedImages(
  current: readonly PickedImage[],
  preselected: readonly PickedImage[],
  picked: readonly PickedImage[],
) {
  const findIn = (images: readonly PickedImage[], { id }: PickedImage) => images.find((image) => image.id === id);
  const others = current.filter((image) => !findIn(preselected, image));
  const selected = picked.flatMap((image) => findIn(current, image) ?? (findIn(preselected, image) ? [] : image));
  return [...new Set([...others, ...selected])];
}

/** Adds and removes the images of a form. The caller renders `album`. */
export function usePickedImages({
  value,
  onChange,
  maxCount,
  name,
  isPreselected = false,
  findProblem = findImageProblem,
  confirmTextColor,
}: PickedImagesOptions) {
  const [isPicking, setPicking] = useState(false);
  const abortSignal = useAbortSignal();
  useFileLabels(() => value.map(({ uri }, index) => ({ uri, label: name ?? `第${index + 1}张图片` })));
  // The user can remove an image while new ones are checked.
  const latestValue = useRef(value);
  useEffect(() => {
    latestValue.current = value;
  });

  const preselected = isPreselected ? value : [];
  async function addPicked(picked: PickedImage[]) {
    const merge = () => mergePickedImages(latestValue.current, preselected, picked).slice(0, maxCount);
    const problem = await findProblem(merge());
    if (!problem) onChange(merge());
    else if (abortSignal.current) showToast(problem);
  }
  return {
    pick: () => setPicking(true),
    remove: (removedIndex: number) => onChange(value.filter((_image, index) => index !== removedIndex)),
    album: (
      <ImageRollModal
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        maxCount={Math.max(1, maxCount - value.length + preselected.length)}
        initialSelectedImages={preselected}
        confirmTextColor={confirmTextColor}
        onImagesSelected={addPicked}
      />
    ),
  };
}
