/** Pages also hand over numbers, lists and records where a text is wanted. Undefined when they hand over nothing. */
export function givenText(value: unknown) {
  if (value === undefined || value === null) return undefined;
  return typeof value === 'string' ? value : JSON.stringify(value);
}
