import { parseRecord } from '../utils/records';
import { optional, read, type Schema, text } from '../utils/schema';

/** Stands among what the app notes of a task. By it a work is found whose order got no answer. */
const FIELD = 'order_id';

/** `extra`: JSON text of a record, or empty. */
export const withSubmissionId = (extra: string | undefined, mark: string) =>
  JSON.stringify({ ...parseRecord(extra), [FIELD]: mark });

export const readSubmissionId = (extra: string | undefined) => read(optional(text), parseRecord(extra)[FIELD]);

/** Pages show what they find in it, so they get it without the mark. */
export const extraWithoutSubmissionId: Schema<string> = (value) => {
  if (typeof value !== 'string' || !value.includes(FIELD)) return text(value);
  const { [FIELD]: _mark, ...noted } = parseRecord(value);
  return Object.keys(noted).length > 0 ? JSON.stringify(noted) : '';
};
