import { isRecord } from 'native-features/src/core/utils/records';

/** A message without a record gives none of its fields. */
export const fieldsOf = (data: unknown) => (isRecord(data) ? data : {});
