/** Plain data with named fields, as it comes out of JSON. */
export type PlainRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Undefined for whatever is no JSON. */
export function parseJson(text: unknown): unknown {
  if (typeof text !== 'string') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A text stays as it is, and anything else becomes JSON. */
export const toJsonText = (value: unknown): string => (typeof value === 'string' ? value : JSON.stringify(value));

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return '';
  }
};

/** For texts out of routes and links, which may still be encoded. */
export const parseRouteJson = (text: string) => parseJson(text) ?? parseJson(decode(text));

/** The record that a JSON text holds. Any other value or text counts as an empty one. */
export function parseRecord(text: unknown): PlainRecord {
  const value = parseJson(text);
  return isRecord(value) ? value : {};
}

/** Plain data with each of its texts changed. */
export const mapTexts = <Data>(data: Data, change: (text: string) => string): Data =>
  JSON.parse(JSON.stringify(data), (_name, value) => (typeof value === 'string' ? change(value) : value));
