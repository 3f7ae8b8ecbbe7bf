import { isRecord } from 'native-features/src/core/utils/records';

/** The fields of a message's data. Empty if the data is not an object. */
export const fieldsOf = (data: unknown) => (isRecord(data) ? data : {});
