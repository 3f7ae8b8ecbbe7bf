/** A phone has the code of all pages from the start. */
export const fetchPageCode = (..._pages: string[]) => {};
/** Nor has it to fetch the pictures that it carries. */
export const fetchPictures = (..._pictures: number[]) => {};
