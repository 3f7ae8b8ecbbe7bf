/**
 * How values from outside are read: answers of the service, what lies on the device, messages of web pages. A shape
 * names only what its readers rely on. Null counts as missing, further fields pass through, and an entry of a list
 * that lacks what makes it usable is left out.
 */
export type Shape<Value> = (value: unknown) => Value | typeof UNUSABLE;

const UNUSABLE = Symbol('unusable');

const check =
  <Value>(isUsable: (value: unknown) => value is Value): Shape<Value> =>
  (value) =>
    isUsable(value) ? value : UNUSABLE;

export const anything: Shape<unknown> = (value) => value;
export const text = check((value) => typeof value === 'string');
export const flag = check((value) => typeof value === 'boolean');
export const number = check((value) => typeof value === 'number');
/** The service writes some numbers as texts. */
export const numberOrText = check((value) => typeof value === 'number' || typeof value === 'string');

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
type Plain<Value> = { [Name in keyof Value]: Value[Name] };

/** A record whose fields all can be read. */
export const record =
  <F extends Fields>(fields: F): Shape<Plain<ReadRecord<F>>> =>
  (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return UNUSABLE;
    const found: Record<string, unknown> = { ...value };
    for (const name in fields) {
      const field = fields[name]?.(found[name]);
      if (field === UNUSABLE) return UNUSABLE;
      if (field === undefined) delete found[name];
      else found[name] = field;
    }
    return found as Plain<ReadRecord<F>>;
  };

/** Takes the fallback when it is missing, null or unusable. */
export const or =
  <Value, Fallback>(shape: Shape<Value>, fallback: Fallback): Shape<Value | Fallback> =>
  (value) => {
    const found = value == null ? UNUSABLE : shape(value);
    return found === UNUSABLE ? fallback : found;
  };

/** Undefined when it is missing, null or unusable. */
export const maybe = <Value>(shape: Shape<Value>) => or(shape, undefined);

const usable = <Value>(value: Value | typeof UNUSABLE): value is Value => value !== UNUSABLE;

/** Undefined when there is no list: for lists that something else stands in for. */
export const maybeListOf =
  <Value>(entry: Shape<Value>): Shape<Value[] | undefined> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(usable) : undefined;

/** The usable entries. Anything but a list has none. */
export const listOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (value) =>
    Array.isArray(value) ? value.map(entry).filter(usable) : [];

/** Undefined when the value can't be used at all. */
export function read<Value>(shape: Shape<Value>, value: unknown): Value | undefined {
  const found = shape(value);
  return found === UNUSABLE ? undefined : found;
}
