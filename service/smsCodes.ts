import { randomInt } from 'node:crypto';
import type { Database } from './database.ts';
import { createHttpError } from './errors.ts';

const SECOND_MS = 1000;
/** As long as the countdown in the app. */
const COOLDOWN_MS = 60 * SECOND_MS;
const MAX_MISTAKES = 5;

const createBadRequest = (message: string) => createHttpError(400, message);

export function sendSmsCode({ data }: Database, phone: string, length: number, now = Date.now()) {
  const { sentAt = 0 } = data.smsLimits[phone] ?? {};
  const secondsLeft = Math.ceil((sentAt + COOLDOWN_MS - now) / SECOND_MS);
  if (secondsLeft > 0) throw createBadRequest(`验证码已发送，请${secondsLeft}秒后再试`);
  const code = String(randomInt(10 ** (length - 1), 10 ** length));
  // Makes the newest code the last entry.
  delete data.smsCodes[phone];
  data.smsCodes[phone] = code;
  data.smsLimits[phone] = { sentAt: now, mistakes: 0 };
  // No SMS is sent, so the developer reads the code in the terminal.
  console.log(`短信验证码 ${phone}: ${code}`);
}

/** Throws if the code is wrong. Each code works once, and expires after too many mistakes. */
export function checkSmsCode({ data }: Database, phone: string, code: unknown) {
  const expected = data.smsCodes[phone];
  if (!expected) throw createBadRequest('验证码已失效，请重新获取');
  const { sentAt = 0, mistakes = 0 } = data.smsLimits[phone] ?? {};
  const isLastAttempt = mistakes + 1 >= MAX_MISTAKES;
  if (code === expected || isLastAttempt) delete data.smsCodes[phone];
  if (code === expected) return;
  data.smsLimits[phone] = { sentAt, mistakes: mistakes + 1 };
  throw createBadRequest(isLastAttempt ? '验证码错误次数过多，请重新获取' : '验证码错误');
}
