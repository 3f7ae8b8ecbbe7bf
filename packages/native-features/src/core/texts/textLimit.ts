/** Maximum number of characters of most names. */
export const NAME_LIMIT = 20;

/** The error message for a text that is too long. Its field shows the message too, beside a counter. */
export const getLengthError = (length: number, limit: number, name: string) =>
  length > limit ? `${name}超出 ${limit} 字，请缩短后生成` : undefined;

/** For a toast while the field may be out of view, so the message also says how many characters to delete. */
export const getLengthErrorForToast = ({ length }: string, limit: number, name: string) =>
  length > limit ? `${name}最多 ${limit} 字，请删去 ${length - limit} 字` : undefined;
