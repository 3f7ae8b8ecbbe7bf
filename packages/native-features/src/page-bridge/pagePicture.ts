const HEAD = /^data:image\/[\w.+-]+;base64,/;

/** The Base64 text of a picture that a page sent, with or without the head of a data address. Empty when it is none. */
export const toPicture = (value: unknown) => (typeof value === 'string' ? value.replace(HEAD, '') : '');
