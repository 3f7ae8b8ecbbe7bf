/** Makes a picture file that many pixels wide and gives it as a data address, for documents that reach no files. */
export type CreateThumbnail = (file: string, width: number) => Promise<string>;
