const toEmptyValue = (value: unknown) => {
  if (typeof value === 'string') return '';
  return Array.isArray(value) ? [] : null;
};

/** The first entries of a list are complete, so that the local app is pleasant to use. */
const COMPLETE_ENTRIES = 3;

/**
 * The real service often has no value for an optional field. So some of the later entries of a list lack these fields, or have
 * empty values. `index`: position in the list, or a number that never changes.
 */
export function getOptionalFields<Fields extends object>(index: number, fields: Fields): Partial<Fields> {
  const variant = (index - COMPLETE_ENTRIES) % 5;
  if (variant === 0) return {};
  if (variant !== 1) return fields;
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, toEmptyValue(value)]),
  ) as Partial<Fields>;
}

/**
 * Omits the empty texts and lists in every third record of a list, and sends null for them in the next one. `index`:
 * position of a record that is not in a list.
 */
export function varyEmptyFields<Data>(data: Data, index?: number, emptyValues?: unknown[]): Data;
export function varyEmptyFields(data: unknown, index = 0, emptyValues: unknown[] = ['']): unknown {
  if (Array.isArray(data)) return data.map((entry, position) => varyEmptyFields(entry, position, emptyValues));
  if (!data || typeof data !== 'object') return data;
  const isEmpty = (value: unknown) => emptyValues.includes(value) || (Array.isArray(value) && value.length === 0);
  return Object.fromEntries(
    Object.entries(data).flatMap(([name, value]) => {
      if (!isEmpty(value)) return [[name, varyEmptyFields(value, index, emptyValues)]];
      return index % 3 === 1 ? [] : [[name, index % 3 === 2 ? null : value]];
    }),
  );
}
