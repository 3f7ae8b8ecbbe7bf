import { type PlainRecord, toJsonText } from '../../core/utils/records';

/** Pages also hand over numbers, lists and records where a text is wanted. Undefined when they hand over nothing. */
export function givenText(value: unknown) {
  return value == null ? undefined : toJsonText(value);
}

/** The fields of a record as parameters of a route. */
export const givenParams = (record: PlainRecord) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, givenText(value)]));
