/** Maximum number of characters of most names. */
export const NAME_LIMIT = 20;

/** The error message for a text that is too long. `LongTextField` shows the message below the text. */
export const getLengthError = (length: number, limit: number, name: string) =>
  length > limit ? `${name}超出 ${limit} 字，请缩短后生成` : undefined;

/** For a toast. The field with its counter may be out of view, so the message says how many characters to delete. */
export const getLengthErrorForToast = ({ length }: string, limit: number, name: string) =>
  length > limit ? `${name}最多 ${limit} 字，请删去 ${length - limit} 字` : undefined;
