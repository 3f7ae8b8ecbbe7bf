const getDigits = (text: string) => text.replace(/\D/g, '');

/**
 * The digits of a Chinese mobile number without its country code, as typed or pasted. Keeps surplus digits, as the user
 * may be correcting the number.
 */
export const toPhoneNumber = (text: string) => getDigits(text).replace(/^(00)?86(?=1\d{10})/, '');

export const isPhoneNumber = (text: string) => /^1\d{10}$/.test(text);

/** The code after a change of its text field. A complete code that was pasted replaces the previous digits. */
export function toCode(text: string, previous: string, length: number) {
  const added = text.startsWith(previous) ? text.slice(previous.length) : text;
  const pasted = added.match(new RegExp(`(?<!\\d)\\d{${length}}(?!\\d)`));
  return pasted?.[0] ?? getDigits(text).slice(0, length);
}
