/** Characters that most names may have. */
export const NAME_LIMIT = 20;

/** Why a text of that length can't be sent; undefined when it can. Its field says the same, beside its counter. */
export const findLengthProblem = (length: number, limit: number, name: string) =>
  length > limit ? `${name}超出 ${limit} 字，请缩短后生成` : undefined;

/** The same for a press that is refused while the field may be out of sight: it also says how much has to go. */
export const findTooLongProblem = ({ length }: string, limit: number, name: string) =>
  length > limit ? `${name}最多 ${limit} 字，请删去 ${length - limit} 字` : undefined;
