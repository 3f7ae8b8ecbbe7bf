/** A phone has the code of all pages from the start. */
export const prefetchPages = (..._pages: string[]) => {};
/** Nor has it to fetch the pictures that it carries. */
export const prefetchImages = (..._pictures: number[]) => {};
