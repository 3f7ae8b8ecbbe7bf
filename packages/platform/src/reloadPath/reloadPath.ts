/** Does nothing, as only browsers can reload a page. */
export const restorePathOnReload = (_getPath: () => string | undefined) => {};
