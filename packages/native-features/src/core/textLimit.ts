/** Why a text of that length can't be sent; undefined when it can. Its field says the same. */
export const findLengthProblem = (length: number, limit: number, name: string) =>
  length > limit ? `${name}超出 ${limit} 字，请缩短后生成` : undefined;
