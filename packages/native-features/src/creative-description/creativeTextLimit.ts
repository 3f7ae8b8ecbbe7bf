/** The longest description that the service accepts, in UTF-16 units. */
export const CREATIVE_TEXT_LIMIT = 8000;

export const isCreativeTextOverLimit = (text: string) => text.length > CREATIVE_TEXT_LIMIT;
