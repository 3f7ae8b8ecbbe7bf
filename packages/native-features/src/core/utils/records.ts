/** A JSON object. */
export type PlainRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Undefined if the value is not JSON text. */
export function parseJson(text: unknown): unknown {
  if (typeof text !== 'string') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Leaves a text unchanged. */
export const toJsonText = (value: unknown): string => (typeof value === 'string' ? value : JSON.stringify(value));

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return '';
  }
};

/** For JSON text from routes and links, which may still be URL-encoded. */
export const parseRouteJson = (text: string) => parseJson(text) ?? parseJson(decode(text));

/** An empty record if the value is not the JSON text of a record. */
export function parseRecord(text: unknown): PlainRecord {
  const value = parseJson(text);
  return isRecord(value) ? value : {};
}

/** Returns a copy of JSON data in which all texts are changed. */
export const mapTexts = <Data>(data: Data, change: (text: string) => string): Data =>
  JSON.parse(JSON.stringify(data), (_name, value) => (typeof value === 'string' ? change(value) : value));
