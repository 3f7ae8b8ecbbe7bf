import { isRecord, type PlainRecord } from './records';

/**
 * Checks values from outside: responses of the service, stored data, messages of web pages. A schema only names the
 * fields that the app relies on; others pass through unchecked. Null counts as missing. Lists omit invalid entries.
 */
export type Schema<Value> = (value: unknown) => Value | typeof INVALID;

export const INVALID = Symbol('invalid');

const check =
  <Value>(matches: (value: unknown) => value is Value): Schema<Value> =>
  (value) =>
    matches(value) ? value : INVALID;

export const anything: Schema<unknown> = (value) => value;
export const text = check((value) => typeof value === 'string');
/** For values that are only shown or sent back, as the service writes some numbers as text. */
export const numberOrText = check((value) => typeof value === 'number' || typeof value === 'string');
export const oneOf = <Value extends string | number>(...options: readonly Value[]) =>
  check((value): value is Value => options.some((option) => option === value));

/** Also accepts numbers that are written as text. */
export const number: Schema<number> = (value) => {
  const result = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof result === 'number' && Number.isFinite(result) ? result : INVALID;
};

/** A boolean. Also accepts numbers, and texts like "true" or "0". */
export const flag: Schema<boolean> = (value) => {
  if (typeof value === 'boolean') return value;
  if (value === 'true' || value === 'false') return value === 'true';
  const result = number(value);
  return result === INVALID ? INVALID : result !== 0;
};

/** A text that is not empty. Also accepts numbers. */
export const id: Schema<string> = (value) =>
  numberOrText(value) === INVALID || value === '' ? INVALID : String(value);

type Fields = Record<string, Schema<unknown>>;
/** The type of the values that a schema returns. */
export type Infer<S> = S extends Schema<infer Value> ? Exclude<Value, typeof INVALID> : never;
type OptionalNames<F extends Fields> = { [N in keyof F]: undefined extends Infer<F[N]> ? N : never }[keyof F];
type ReadRecord<F extends Fields> = { [N in Exclude<keyof F, OptionalNames<F>>]: Infer<F[N]> } & {
  [N in OptionalNames<F>]?: Infer<F[N]>;
};
/** Lets editors show the fields instead of the types that compute them. */
type Plain<Value> = Value extends infer Fields ? { [Name in keyof Fields]: Fields[Name] } : never;

/** Invalid if one of the fields is invalid. */
export const record =
  <F extends Fields>(fields: F): Schema<Plain<ReadRecord<F>>> =>
  (value) => {
    if (!isRecord(value)) return INVALID;
    // Only copies the record if a field changes, as lists can be long.
    let result: PlainRecord = value;
    for (const name in fields) {
      const field = fields[name]?.(value[name]);
      if (field === INVALID) return INVALID;
      if (field === value[name]) continue;
      if (result === value) result = { ...value };
      if (field === undefined) delete result[name];
      else result[name] = field;
    }
    return result as Plain<ReadRecord<F>>;
  };

/** Replaces a missing, null or invalid value with the fallback. */
export function withDefault<Value>(schema: Schema<Value>, fallback: Value): Schema<Value>;
export function withDefault<Value, Fallback>(schema: Schema<Value>, fallback: Fallback): Schema<Value | Fallback>;
export function withDefault(schema: Schema<unknown>, fallback: unknown): Schema<unknown> {
  return (value) => {
    const result = value == null ? INVALID : schema(value);
    return result === INVALID ? fallback : result;
  };
}

/** Undefined if the value is missing, null or invalid. */
export const optional = <Value>(schema: Schema<Value>) => withDefault(schema, undefined);

/** Uses the second schema if the value is invalid for the first one. */
export const union =
  <First, Second>(first: Schema<First>, second: Schema<Second>): Schema<First | Second> =>
  (value) => {
    const result = first(value);
    return result === INVALID ? second(value) : result;
  };

const isValid = <Value>(value: Value | typeof INVALID): value is Value => value !== INVALID;

/** The valid entries. Invalid if the value is not a list. */
export const requiredListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(isValid) : INVALID;

/** The valid entries. Empty if the value is not a list. */
export const listOf = <Value>(entry: Schema<Value>): Schema<Value[]> => union(requiredListOf(entry), () => []);

/** The valid entries. Invalid if there are none: for lists that a page can't work without. */
export const nonEmptyListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) => {
    const result = requiredListOf(entry)(value);
    return result !== INVALID && result.length > 0 ? result : INVALID;
  };

/** Like `listOf`, but invalid if all entries are invalid: the list would look empty by mistake. */
export const checkedListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) =>
    // The service also sends an empty list as `{}`, or with nulls in it.
    Object.values(value ?? {}).every((item) => item == null) ? [] : nonEmptyListOf(entry)(value);

/** Undefined if there is no valid entry: for lists that have a default. */
export const optionalListOf = <Value>(entry: Schema<Value>) => optional(nonEmptyListOf(entry));

/** Undefined if the value is invalid. */
export function read<Value>(schema: Schema<Value>, value: unknown): Value | undefined {
  const result = schema(value);
  return result === INVALID ? undefined : result;
}
