const toEmptyValue = (value: unknown) => {
  if (typeof value === 'string') return '';
  return Array.isArray(value) ? [] : null;
};

/**
 * The real service often has no value for an optional field. So only every third entry of a list contains all of them, the
 * next one lacks them, and the one after it has empty values. `index`: position in the list, or a number that never changes.
 */
export function getOptionalFields<Fields extends object>(index: number, fields: Fields): Partial<Fields> {
  if (index % 3 === 0) return fields;
  if (index % 3 === 1) return {};
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, toEmptyValue(value)]),
  ) as Partial<Fields>;
}

/** For optional fields without which an example is hardly useful. Only entries after the fourth lack them. */
export const getImportantFields = <Fields extends object>(index: number, fields: Fields) =>
  getOptionalFields(Math.max(0, index - 3), fields);

/**
 * Omits the empty fields of every third record of a list, and sends null for those of the next one. For responses whose
 * texts are often empty.
 */
export function varyEmptyFields<Data>(data: Data, emptyValues?: unknown[], index?: number): Data;
export function varyEmptyFields(data: unknown, emptyValues: unknown[] = [''], index = 0): unknown {
  if (Array.isArray(data)) return data.map((entry, position) => varyEmptyFields(entry, emptyValues, position));
  if (!data || typeof data !== 'object') return data;
  return Object.fromEntries(
    Object.entries(data).flatMap(([name, value]) => {
      if (!emptyValues.includes(value)) return [[name, varyEmptyFields(value, emptyValues, index)]];
      return index % 3 === 1 ? [] : [[name, index % 3 === 2 ? null : value]];
    }),
  );
}
