/** A phone has the code of all pages from the start. */
export const fetchPageCode = (..._pages: string[]) => {};
