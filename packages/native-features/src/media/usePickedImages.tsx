import { useEffect, useRef, useState } from 'react';
import type { ColorValue } from 'react-native';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { useFileNames } from '../transfer/fileNames';
import { ImageRollModal } from './ImageRollModal';
import type { PickedImage } from './mediaKinds';
import { findImageProblem } from './pickedImageChecks';

type PickedImagesOptions = {
  value: readonly PickedImage[];
  onChange: (images: PickedImage[]) => void;
  maxCount: number;
  /** What the picture is called where there is only one. */
  name?: string;
  /**
   * The album marks the pictures that are held: there they can be put in order and left out. Otherwise it only adds.
   */
  marksHeld?: boolean;
  /** Says why pictures can't be taken. Then none of the choice is. */
  findProblem?: (images: readonly PickedImage[]) => Promise<string | undefined>;
  confirmTextColor?: ColorValue;
};

/**
 * What is held after a choice in the album, which gives back all pictures that it showed as marked. One that was
 * removed in the meantime stays away, and one that is known by now stays as it is.
 */
export function mergePick(
  held: readonly PickedImage[],
  marked: readonly PickedImage[],
  picked: readonly PickedImage[],
) {
  const findIn = (images: readonly PickedImage[], { id }: PickedImage) => images.find((image) => image.id === id);
  const others = held.filter((image) => !findIn(marked, image));
  const chosen = picked.flatMap((image) => findIn(held, image) ?? (findIn(marked, image) ? [] : image));
  return [...new Set([...others, ...chosen])];
}

/** Pictures of a form: picked in the album, looked at before they are taken, and removed again. */
export function usePickedImages({
  value,
  onChange,
  maxCount,
  name,
  marksHeld = false,
  findProblem = findImageProblem,
  confirmTextColor,
}: PickedImagesOptions) {
  const [isPicking, setPicking] = useState(false);
  const visit = useAbortSignal();
  useFileNames(() => value.map(({ uri }, place) => ({ uri, name: name ?? `第${place + 1}张图片` })));
  // One may be removed while new ones are looked at.
  const held = useRef(value);
  useEffect(() => {
    held.current = value;
  });

  const marked = marksHeld ? value : [];
  async function take(picked: PickedImage[]) {
    const merge = () => mergePick(held.current, marked, picked).slice(0, maxCount);
    const problem = await findProblem(merge());
    if (!problem) onChange(merge());
    else if (visit.current) showToast(problem);
  }
  return {
    pick: () => setPicking(true),
    remove: (place: number) => onChange(value.filter((_image, other) => other !== place)),
    album: (
      <ImageRollModal
        showImageRoll={isPicking}
        setShowImageRoll={setPicking}
        maxCount={Math.max(1, maxCount - value.length + marked.length)}
        initialSelectedImages={marked}
        confirmTextColor={confirmTextColor}
        onImagesSelected={take}
      />
    ),
  };
}
