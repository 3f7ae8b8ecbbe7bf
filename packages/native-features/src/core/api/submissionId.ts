import { parseRecord } from '../utils/records';
import { optional, read, type Schema, text } from '../utils/schema';

/** A field of the task's `extra`. It finds the task when the response to its submission was lost. */
const FIELD = 'order_id';

/** `extra`: JSON text of a record, or empty. */
export const withSubmissionId = (extra: string | undefined, submissionId: string) =>
  JSON.stringify({ ...parseRecord(extra), [FIELD]: submissionId });

export const readSubmissionId = (extra: string | undefined) => read(optional(text), parseRecord(extra)[FIELD]);

/** For pages, which show the fields of `extra` to the user. */
export const extraWithoutSubmissionId: Schema<string> = (value) => {
  if (typeof value !== 'string' || !value.includes(FIELD)) return text(value);
  const { [FIELD]: _submissionId, ...fields } = parseRecord(value);
  return Object.keys(fields).length > 0 ? JSON.stringify(fields) : '';
};
