/** The service takes no longer description. A character outside the common ones counts as two. */
export const CREATIVE_TEXT_LIMIT = 8000;

export const isCreativeTextOverLimit = (text: string) => text.length > CREATIVE_TEXT_LIMIT;
