import { toFileUri } from '../files/localPath';
import { writeFile } from '../files/privateFiles.web';
import { describeMedia, toJpeg } from '../gallery/media.web';
import { phonePermissions } from '../phone/phone.web';
import type { PickedFile, SystemPicker } from './systemPicker.types';

const ACCEPTED_TYPES = { image: 'image/*', video: 'video/*', any: 'image/*,video/*' };

function pickFiles(accept: string, { multiple = false, capture = '' } = {}): Promise<File[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  input.multiple = multiple;
  input.capture = capture;
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
  });
}

let copyCount = 0;

async function saveCopy(file: Blob, fileName: string) {
  copyCount += 1;
  const path = `/cache/ImagePicker/${Date.now()}_${copyCount}/${fileName}`;
  await writeFile(path, file);
  return { uri: toFileUri(path), fileName, fileSize: file.size };
}

/** Browsers have no dialog for cropping, so this keeps the middle of the image. */
async function cropToSquare(file: File, quality?: number) {
  const image = await createImageBitmap(file);
  const side = Math.min(image.width, image.height);
  return new File([await toJpeg(image, side, side, quality)], file.name.replace(/(\.\w+)?$/, '.jpg'), {
    type: 'image/jpeg',
  });
}

async function toPickedFile(file: File): Promise<PickedFile> {
  const { mediaType, width, height, duration } = await describeMedia(file);
  const copy = await saveCopy(file, file.name);
  return mediaType === 'video'
    ? { ...copy, type: 'video', width, height, duration: Math.round(duration * 1000) }
    : { ...copy, type: 'image', width, height };
}

export const systemPicker: SystemPicker = {
  async pick({ kind, limit = 1, crop, quality }) {
    const picked = (await pickFiles(ACCEPTED_TYPES[kind], { multiple: limit > 1 })).slice(0, limit);
    return Promise.all(
      picked.map(async (file) =>
        toPickedFile(crop === 'square' && file.type.startsWith('image/') ? await cropToSquare(file, quality) : file),
      ),
    );
  },
  async takePhoto({ crop, quality } = {}) {
    if (phonePermissions.request('camera') !== 'granted') throw new Error('No permission to use the camera');
    const [photo] = await pickFiles('image/*', { capture: 'environment' });
    return photo && toPickedFile(crop === 'square' ? await cropToSquare(photo, quality) : photo);
  },
  async pickAudio() {
    const [audio] = await pickFiles('audio/*');
    return audio && saveCopy(audio, audio.name);
  },
};
