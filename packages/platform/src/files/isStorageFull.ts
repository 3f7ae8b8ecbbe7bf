/** Phones report a full storage only as text, which iPhones translate. */
export const isStorageFull = (error: unknown) => /No space left|空间/.test(String(error));
