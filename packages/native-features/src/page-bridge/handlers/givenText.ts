import { toJsonText } from '../../core/records';

/** Pages also hand over numbers, lists and records where a text is wanted. Undefined when they hand over nothing. */
export function givenText(value: unknown) {
  return value == null ? undefined : toJsonText(value);
}
