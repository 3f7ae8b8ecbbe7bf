import { isRecord, type PlainRecord } from './records';

/**
 * How values from outside are read: answers of the service, what lies on the device, messages of web pages. A shape
 * names only what its readers rely on. Null counts as missing, further fields pass through, and an entry of a list
 * that lacks what makes it usable is left out.
 */
export type Shape<Value> = (value: unknown) => Value | typeof UNUSABLE;

export const UNUSABLE = Symbol('unusable');

const check =
  <Value>(isUsable: (value: unknown) => value is Value): Shape<Value> =>
  (value) =>
    isUsable(value) ? value : UNUSABLE;

export const anything: Shape<unknown> = (value) => value;
export const text = check((value) => typeof value === 'string');
/** For what is only shown or sent back: the service writes some numbers as texts. */
export const numberOrText = check((value) => typeof value === 'number' || typeof value === 'string');
export const oneOf = <Value extends string | number>(...known: readonly Value[]) =>
  check((value): value is Value => known.some((choice) => choice === value));

/** Also where the service writes it as a text. */
export const number: Shape<number> = (value) => {
  const found = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof found === 'number' && Number.isFinite(found) ? found : UNUSABLE;
};

/** Yes or no, also where the service writes it as a number or a text. */
export const flag: Shape<boolean> = (value) => {
  if (typeof value === 'boolean') return value;
  if (value === 'true' || value === 'false') return value === 'true';
  const found = number(value);
  return found === UNUSABLE ? UNUSABLE : found !== 0;
};

/** A text that has to be there, also where the service sends a number. */
export const id: Shape<string> = (value) =>
  numberOrText(value) === UNUSABLE || value === '' ? UNUSABLE : String(value);

type Fields = Record<string, Shape<unknown>>;
/** The type of what a shape reads. */
export type Read<S> = S extends Shape<infer Value> ? Exclude<Value, typeof UNUSABLE> : never;
type OptionalNames<F extends Fields> = { [N in keyof F]: undefined extends Read<F[N]> ? N : never }[keyof F];
type ReadRecord<F extends Fields> = { [N in Exclude<keyof F, OptionalNames<F>>]: Read<F[N]> } & {
  [N in OptionalNames<F>]?: Read<F[N]>;
};
/** Lets the compiler and editors show the fields instead of how they were found. */
type Plain<Value> = Value extends infer Found ? { [Name in keyof Found]: Found[Name] } : never;

/** A record whose fields all can be read. */
export const record =
  <F extends Fields>(fields: F): Shape<Plain<ReadRecord<F>>> =>
  (value) => {
    if (!isRecord(value)) return UNUSABLE;
    // Most records are as they should be. Long lists of them are read without a copy of each.
    let found: PlainRecord = value;
    for (const name in fields) {
      const field = fields[name]?.(value[name]);
      if (field === UNUSABLE) return UNUSABLE;
      if (field === value[name]) continue;
      if (found === value) found = { ...value };
      if (field === undefined) delete found[name];
      else found[name] = field;
    }
    return found as Plain<ReadRecord<F>>;
  };

/** Takes the fallback when it is missing, null or unusable. */
export function or<Value>(shape: Shape<Value>, fallback: Value): Shape<Value>;
export function or<Value, Fallback>(shape: Shape<Value>, fallback: Fallback): Shape<Value | Fallback>;
export function or(shape: Shape<unknown>, fallback: unknown): Shape<unknown> {
  return (value) => {
    const found = value == null ? UNUSABLE : shape(value);
    return found === UNUSABLE ? fallback : found;
  };
}

/** Undefined when it is missing, null or unusable. */
export const maybe = <Value>(shape: Shape<Value>) => or(shape, undefined);

/** The first that can be read. */
export const either =
  <First, Second>(first: Shape<First>, second: Shape<Second>): Shape<First | Second> =>
  (value) => {
    const found = first(value);
    return found === UNUSABLE ? second(value) : found;
  };

const usable = <Value>(value: Value | typeof UNUSABLE): value is Value => value !== UNUSABLE;

/** The usable entries of a list that has to be there. */
export const entriesOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(usable) : UNUSABLE;

/** The usable entries. Anything but a list has none. */
export const listOf = <Value>(entry: Shape<Value>): Shape<Value[]> => either(entriesOf(entry), () => []);

/** The usable entries, of which there has to be one: for what a page can't do its work without. */
export const someOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (value) => {
    const found = entriesOf(entry)(value);
    return found !== UNUSABLE && found.length > 0 ? found : UNUSABLE;
  };

/** Like `listOf`, but unusable if there are entries and none can be used: the list would look empty by mistake. */
export const checkedListOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (value) =>
    // An empty list may also come as `{}`, or with nulls in it.
    Object.values(value ?? {}).every((found) => found == null) ? [] : someOf(entry)(value);

/** Undefined when there is no usable entry: for lists that something else stands in for. */
export const maybeListOf = <Value>(entry: Shape<Value>) => maybe(someOf(entry));

/** Undefined when the value can't be used at all. */
export function read<Value>(shape: Shape<Value>, value: unknown): Value | undefined {
  const found = shape(value);
  return found === UNUSABLE ? undefined : found;
}
