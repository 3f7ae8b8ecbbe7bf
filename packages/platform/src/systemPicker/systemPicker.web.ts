import { toFileUri } from '../files/localPath';
import { writeFile } from '../files/privateFiles.web';
import { describeMedia, draw } from '../gallery/media.web';
import { phonePermissions } from '../phone/phone.web';
import type { PickedFile, SystemPicker } from './systemPicker.types';

const ACCEPTED = { image: 'image/*', video: 'video/*', any: 'image/*,video/*' };

function choose(accept: string, { multiple = false, capture = '' } = {}): Promise<File[]> {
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

let pickCount = 0;

async function keep(file: Blob, fileName: string) {
  pickCount += 1;
  const path = `/cache/ImagePicker/${Date.now()}_${pickCount}/${fileName}`;
  await writeFile(path, file);
  return { uri: toFileUri(path), fileName, fileSize: file.size };
}

/** Instead of asking where to cut, the middle is taken. */
async function cutSquare(file: File, quality?: number) {
  const picture = await createImageBitmap(file);
  const side = Math.min(picture.width, picture.height);
  return new File([await draw(picture, side, side, quality)], file.name.replace(/(\.\w+)?$/, '.jpg'), {
    type: 'image/jpeg',
  });
}

async function toPickedFile(file: File): Promise<PickedFile> {
  const { mediaType, width, height, duration } = await describeMedia(file);
  const kept = await keep(file, file.name);
  return mediaType === 'video'
    ? { ...kept, type: 'video', width, height, duration: Math.round(duration * 1000) }
    : { ...kept, type: 'image', width, height };
}

export const systemPicker: SystemPicker = {
  async pick({ kind, limit = 1, crop, quality }) {
    const chosen = (await choose(ACCEPTED[kind], { multiple: limit > 1 })).slice(0, limit);
    return Promise.all(
      chosen.map(async (file) =>
        toPickedFile(crop === 'square' && file.type.startsWith('image/') ? await cutSquare(file, quality) : file),
      ),
    );
  },
  async takePhoto({ crop, quality } = {}) {
    if (phonePermissions.request('camera') !== 'granted') throw new Error('No permission to use the camera');
    const [photo] = await choose('image/*', { capture: 'environment' });
    return photo && toPickedFile(crop === 'square' ? await cutSquare(photo, quality) : photo);
  },
  async pickSound() {
    const [sound] = await choose('audio/*');
    return sound && keep(sound, sound.name);
  },
};
