/** Scales a larger image down to `width` pixels. Resolves to a data URL, for documents that can't load files. */
export type CreateThumbnail = (file: string, width: number) => Promise<string>;
