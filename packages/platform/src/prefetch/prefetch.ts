// Phones have the code of all pages and all bundled images from the start.
export const prefetchPages = (..._paths: string[]) => {};
export const prefetchImages = (..._images: number[]) => {};
