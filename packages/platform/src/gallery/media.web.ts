import type { MediaKind } from './gallery.types';

export type MediaFacts = { mediaType: MediaKind; width: number; height: number; duration: number };

const LOAD_TIMEOUT_MS = 15_000;

function toEvent(element: HTMLMediaElement, name: 'loadedmetadata' | 'loadeddata' | 'seeked') {
  return new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error(element.error?.message || 'The media file cannot be read'));
    element.addEventListener(name, () => resolve(), { once: true });
    element.addEventListener('error', fail, { once: true });
    setTimeout(fail, LOAD_TIMEOUT_MS);
  });
}

/** A frame of a video as a picture. `seconds` beyond the end gives the last one. */
export async function drawFrame(url: string, seconds: number, quality?: number) {
  const video = document.createElement('video');
  video.muted = true;
  video.preload = 'auto';
  video.crossOrigin = 'anonymous';
  video.src = url;
  try {
    await toEvent(video, 'loadeddata');
    if (seconds > 0) {
      const seeked = toEvent(video, 'seeked');
      video.currentTime = Math.min(seconds, video.duration);
      await seeked;
    }
    const picture = await draw(video, video.videoWidth, video.videoHeight, quality);
    return { picture, width: video.videoWidth, height: video.videoHeight, duration: video.duration };
  } finally {
    video.removeAttribute('src');
    video.load();
  }
}

/** Draws the middle of a picture or video frame, as large as asked for, as a JPEG. */
export async function draw(
  source: HTMLVideoElement | ImageBitmap,
  width: number,
  height: number,
  quality = 0.8,
): Promise<Blob> {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const [fullWidth, fullHeight] =
    source instanceof ImageBitmap ? [source.width, source.height] : [source.videoWidth, source.videoHeight];
  canvas.getContext('2d')?.drawImage(source, (width - fullWidth) / 2, (height - fullHeight) / 2);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!picture) throw new Error('The picture cannot be drawn');
  return picture;
}

/** What an album knows of a file, with a frame to show for a video. Rejects for anything that is no media. */
export async function describeMedia(file: Blob): Promise<MediaFacts & { frame?: Blob }> {
  if (file.type.startsWith('image/')) {
    const { width, height } = await createImageBitmap(file);
    return { mediaType: 'image', width, height, duration: 0 };
  }
  const url = URL.createObjectURL(file);
  try {
    if (file.type.startsWith('video/')) {
      const { picture, ...facts } = await drawFrame(url, 0);
      return { mediaType: 'video', ...facts, frame: picture };
    }
    const sound = new Audio();
    const loaded = toEvent(sound, 'loadedmetadata');
    sound.src = url;
    await loaded;
    return { mediaType: 'audio', width: 0, height: 0, duration: sound.duration };
  } finally {
    URL.revokeObjectURL(url);
  }
}
