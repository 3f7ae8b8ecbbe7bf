import { ctx } from 'expo-router/_ctx';

/** A path may omit the route group, as in `/batchUpload` for `/(batch)/batchUpload`. */
const findFile = (path: string) =>
  ctx.keys().find((file) => {
    const fullPath = file.slice(1).replace(/\.tsx$/, '');
    return fullPath === path || fullPath.replace(/\/\([^/]*\)/g, '') === path;
  });

/** Ignores errors, as the code is loaded again when the page opens. */
const loadFile = (file: string) => Promise.resolve(ctx(file)).catch(() => {});

/**
 * Loads the code of pages that will probably open next, like `/(batch)/batchUpload`. By default browsers load it when a
 * page first opens, and show an empty screen until then.
 */
export function prefetchPages(...paths: string[]) {
  for (const file of paths.map(findFile)) {
    if (!file) continue;
    void loadFile(file);
    const layout = file.replace(/[^/]+$/, '_layout.tsx');
    if (ctx.keys().includes(layout)) void loadFile(layout);
  }
}

/** Loads bundled images, which would otherwise appear late, or not at all when offline. */
export function prefetchImages(...images: number[]) {
  for (const image of images) new Image().src = String(image);
}
