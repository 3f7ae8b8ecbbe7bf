import { isRecord, type PlainRecord } from './records';

/**
 * How values from outside are read: answers of the service, what lies on the device, messages of web pages. A shape
 * names only what its readers rely on. Null counts as missing, further fields pass through, and an entry of a list
 * that lacks what makes it usable is left out.
 */
export type Schema<Value> = (value: unknown) => Value | typeof INVALID;

export const INVALID = Symbol('unusable');

const check =
  <Value>(isUsable: (value: unknown) => value is Value): Schema<Value> =>
  (value) =>
    isUsable(value) ? value : INVALID;

export const anything: Schema<unknown> = (value) => value;
export const text = check((value) => typeof value === 'string');
/** For what is only shown or sent back: the service writes some numbers as texts. */
export const numberOrText = check((value) => typeof value === 'number' || typeof value === 'string');
export const oneOf = <Value extends string | number>(...known: readonly Value[]) =>
  check((value): value is Value => known.some((choice) => choice === value));

/** Also where the service writes it as a text. */
export const number: Schema<number> = (value) => {
  const found = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof found === 'number' && Number.isFinite(found) ? found : INVALID;
};

/** Yes or no, also where the service writes it as a number or a text. */
export const flag: Schema<boolean> = (value) => {
  if (typeof value === 'boolean') return value;
  if (value === 'true' || value === 'false') return value === 'true';
  const found = number(value);
  return found === INVALID ? INVALID : found !== 0;
};

/** A text that has to be there, also where the service sends a number. */
export const id: Schema<string> = (value) =>
  numberOrText(value) === INVALID || value === '' ? INVALID : String(value);

type Fields = Record<string, Schema<unknown>>;
/** The type of what a shape reads. */
export type Infer<S> = S extends Schema<infer Value> ? Exclude<Value, typeof INVALID> : never;
type OptionalNames<F extends Fields> = { [N in keyof F]: undefined extends Infer<F[N]> ? N : never }[keyof F];
type ReadRecord<F extends Fields> = { [N in Exclude<keyof F, OptionalNames<F>>]: Infer<F[N]> } & {
  [N in OptionalNames<F>]?: Infer<F[N]>;
};
/** Lets the compiler and editors show the fields instead of how they were found. */
type Plain<Value> = Value extends infer Found ? { [Name in keyof Found]: Found[Name] } : never;

/** A record whose fields all can be read. */
export const record =
  <F extends Fields>(fields: F): Schema<Plain<ReadRecord<F>>> =>
  (value) => {
    if (!isRecord(value)) return INVALID;
    // Most records are as they should be. Long lists of them are read without a copy of each.
    let found: PlainRecord = value;
    for (const name in fields) {
      const field = fields[name]?.(value[name]);
      if (field === INVALID) return INVALID;
      if (field === value[name]) continue;
      if (found === value) found = { ...value };
      if (field === undefined) delete found[name];
      else found[name] = field;
    }
    return found as Plain<ReadRecord<F>>;
  };

/** Takes the fallback when it is missing, null or unusable. */
export function withDefault<Value>(shape: Schema<Value>, fallback: Value): Schema<Value>;
export function withDefault<Value, Fallback>(shape: Schema<Value>, fallback: Fallback): Schema<Value | Fallback>;
export function withDefault(shape: Schema<unknown>, fallback: unknown): Schema<unknown> {
  return (value) => {
    const found = value == null ? INVALID : shape(value);
    return found === INVALID ? fallback : found;
  };
}

/** Undefined when it is missing, null or unusable. */
export const optional = <Value>(shape: Schema<Value>) => withDefault(shape, undefined);

/** The first that can be read. */
export const union =
  <First, Second>(first: Schema<First>, second: Schema<Second>): Schema<First | Second> =>
  (value) => {
    const found = first(value);
    return found === INVALID ? second(value) : found;
  };

const usable = <Value>(value: Value | typeof INVALID): value is Value => value !== INVALID;

/** The usable entries of a list that has to be there. */
export const requiredListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(usable) : INVALID;

/** The usable entries. Anything but a list has none. */
export const listOf = <Value>(entry: Schema<Value>): Schema<Value[]> => union(requiredListOf(entry), () => []);

/** The usable entries, of which there has to be one: for what a page can't do its work without. */
export const nonEmptyListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) => {
    const found = requiredListOf(entry)(value);
    return found !== INVALID && found.length > 0 ? found : INVALID;
  };

/** Like `listOf`, but unusable if there are entries and none can be used: the list would look empty by mistake. */
export const checkedListOf =
  <Value>(entry: Schema<Value>): Schema<Value[]> =>
  (value) =>
    // An empty list may also come as `{}`, or with nulls in it.
    Object.values(value ?? {}).every((found) => found == null) ? [] : nonEmptyListOf(entry)(value);

/** Undefined when there is no usable entry: for lists that something else stands in for. */
export const optionalListOf = <Value>(entry: Schema<Value>) => optional(nonEmptyListOf(entry));

/** Undefined when the value can't be used at all. */
export function read<Value>(shape: Schema<Value>, value: unknown): Value | undefined {
  const found = shape(value);
  return found === INVALID ? undefined : found;
}
