/** The browser keeps them, and answers for them itself. */
export async function clearMediaCaches() {}
