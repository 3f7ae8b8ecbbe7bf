import { type PlainRecord, toJsonText } from '../../core/utils/records';

/** Web pages also send numbers, lists and records where text is expected. Undefined if the value is missing. */
export function toOptionalText(value: unknown) {
  return value == null ? undefined : toJsonText(value);
}

/** Converts the fields of a record to route parameters. */
export const toTextParams = (record: PlainRecord) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, toOptionalText(value)]));
