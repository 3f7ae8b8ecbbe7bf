/** Does nothing, as the browser manages its own cache. */
export async function clearMediaCaches() {}
