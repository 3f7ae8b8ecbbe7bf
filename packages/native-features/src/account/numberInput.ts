const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * What a user types, or pastes from an address book, as the eleven digits of a Chinese mobile number. A digit too many
 * stays: they may be about to delete the wrong one beside it.
 */
export const toPhoneNumber = (text: string) => digitsOf(text).replace(/^(00)?86(?=1\d{10})/, '');

export const isPhoneNumber = (text: string) => /^1\d{10}$/.test(text);

/** The code in the field after a change. Digits are added one by one; a code that is pasted whole replaces them. */
export function toCode(text: string, before: string, length: number) {
  const added = text.startsWith(before) ? text.slice(before.length) : text;
  const pasted = added.match(new RegExp(`(?<!\\d)\\d{${length}}(?!\\d)`));
  return pasted?.[0] ?? digitsOf(text).slice(0, length);
}
