import { ctx } from 'expo-router/_ctx';

/** An address may leave out the page's group. */
const findFile = (address: string) =>
  ctx.keys().find((file) => {
    const name = file.slice(1).replace(/\.tsx$/, '');
    return name === address || name.replace(/\/\([^/]*\)/g, '') === address;
  });

/** What does not come now comes when the page opens. */
const fetchFile = (file: string) => Promise.resolve(ctx(file)).catch(() => {});

/**
 * A browser fetches the code of a page when it first opens, behind an empty screen. For pages that are about to follow
 * it can come before. They go by their addresses: "/(batch)/batchUpload".
 */
export function prefetchPages(...pages: string[]) {
  for (const file of pages.map(findFile)) {
    if (!file) continue;
    void fetchFile(file);
    const frame = file.replace(/[^/]+$/, '_layout.tsx');
    if (ctx.keys().includes(frame)) void fetchFile(frame);
  }
}

/** The same for pictures that the app carries, which would be missing for a moment, or as long as there is no line. */
export function prefetchImages(...pictures: number[]) {
  for (const picture of pictures) new Image().src = String(picture);
}
