import type { MediaKind } from './gallery.types';

/** `duration`: in seconds, 0 for images. */
export type MediaInfo = { mediaType: MediaKind; width: number; height: number; duration: number };

const LOAD_TIMEOUT_MS = 15_000;

function waitForEvent(element: HTMLMediaElement, name: 'loadedmetadata' | 'loadeddata' | 'seeked') {
  return new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error(element.error?.message || 'The media file cannot be read'));
    element.addEventListener(name, () => resolve(), { once: true });
    element.addEventListener('error', fail, { once: true });
    setTimeout(fail, LOAD_TIMEOUT_MS);
  });
}

/** Returns a frame of a video as a JPEG image. If `seconds` is after the end, it is the last frame. */
export async function drawFrame(url: string, seconds: number, quality?: number) {
  const video = document.createElement('video');
  video.muted = true;
  video.preload = 'auto';
  video.crossOrigin = 'anonymous';
  video.src = url;
  try {
    await waitForEvent(video, 'loadeddata');
    if (seconds > 0) {
      const seeked = waitForEvent(video, 'seeked');
      video.currentTime = Math.min(seconds, video.duration);
      await seeked;
    }
    const frame = await toJpeg(video, video.videoWidth, video.videoHeight, quality);
    return { frame, width: video.videoWidth, height: video.videoHeight, duration: video.duration };
  } finally {
    video.removeAttribute('src');
    video.load();
  }
}

/** Crops an image or a video frame around its center. */
export async function toJpeg(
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
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!jpeg) throw new Error('The image cannot be drawn');
  return jpeg;
}

/** `frame`: the first frame of a video. Rejects if the file is no image, video or audio file. */
export async function describeMedia(file: Blob): Promise<MediaInfo & { frame?: Blob }> {
  if (file.type.startsWith('image/')) {
    const { width, height } = await createImageBitmap(file);
    return { mediaType: 'image', width, height, duration: 0 };
  }
  const url = URL.createObjectURL(file);
  try {
    if (file.type.startsWith('video/')) return { mediaType: 'video', ...(await drawFrame(url, 0)) };
    const audio = new Audio();
    const loaded = waitForEvent(audio, 'loadedmetadata');
    audio.src = url;
    await loaded;
    return { mediaType: 'audio', width: 0, height: 0, duration: audio.duration };
  } finally {
    URL.revokeObjectURL(url);
  }
}
