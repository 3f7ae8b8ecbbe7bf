import { type Database, openDatabase } from './database';
import { checkSmsCode, sendSmsCode } from './smsCodes';

const PHONE = '13911111111';
const NOW = 1_800_000_000_000;

let database: Database;
beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation();
  database = await openDatabase();
  sendSmsCode(database, PHONE, 4, NOW);
});
afterEach(() => database.close());

it('sends at most one code per minute to a phone number', () => {
  const code = database.data.smsCodes[PHONE];
  expect(() => sendSmsCode(database, PHONE, 4, NOW + 20_000)).toThrow('验证码已发送，请40秒后再试');
  expect(database.data.smsCodes[PHONE]).toBe(code);
  sendSmsCode(database, '13922222222', 4, NOW + 20_000);
  sendSmsCode(database, PHONE, 4, NOW + 60_000);
});

it.each([
  ['works after one mistake', 1, undefined],
  ['works after four mistakes', 4, undefined],
  ['has expired after five mistakes', 5, '验证码已失效，请重新获取'],
])('the correct code %s', (_case, mistakes, expectedError) => {
  const code = database.data.smsCodes[PHONE];
  const enter = (typed?: string) => {
    try {
      checkSmsCode(database, PHONE, typed);
    } catch (error) {
      return (error as Error).message;
    }
  };
  const errors = Array.from({ length: mistakes }, () => enter('0000'));
  expect(errors).toEqual(
    Array.from({ length: mistakes }, (_, index) => (index < 4 ? '验证码错误' : '验证码错误次数过多，请重新获取')),
  );
  expect(enter(code)).toBe(expectedError);
  // Each code works only once.
  expect(enter(code)).toBe('验证码已失效，请重新获取');
});
