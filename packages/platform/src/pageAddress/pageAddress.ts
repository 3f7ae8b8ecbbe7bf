/** Only a browser has an address that can be loaded anew. */
export const keepPageAddress = (_getAddress: () => string | undefined) => {};
