import { toCode, toPhoneNumber } from './numberInput';

it.each([
  ['13912345678', '13912345678'],
  ['139 1234 5678', '13912345678'],
  ['+86 139-1234-5678', '13912345678'],
  ['008613912345678', '13912345678'],
  ['139123456789', '139123456789'],
  ['86139', '86139'],
])('reads the phone number in "%s"', (text, expected) => {
  expect(toPhoneNumber(text)).toBe(expected);
});

it.each([
  ['48', '4', 4, '48'],
  ['4', '48', 4, '4'],
  ['4821', '', 4, '4821'],
  ['484821', '48', 4, '4821'],
  ['【青梧】验证码 4821，10分钟内有效', '', 4, '4821'],
  ['4821 05', '', 6, '482105'],
  ['4821057', '482105', 6, '482105'],
])('reads "%s" after "%s" as the %i-digit code %s', (text, previous, length, expected) => {
  expect(toCode(text, previous, length)).toBe(expected);
});
