/** Only a browser has an address that can be loaded anew. */
export const restorePathOnReload = (_getAddress: () => string | undefined) => {};
