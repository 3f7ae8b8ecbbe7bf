import { randomInt } from 'node:crypto';
import { httpError } from './failures.ts';
import type { Memory } from './world.ts';

const SECOND_MS = 1000;
/** The app counts down as long before it offers another one. */
const PAUSE_MS = 60 * SECOND_MS;
const MOST_MISTAKES = 5;

const refuse = (message: string) => httpError(400, message);

export function sendSmsCode({ world }: Memory, phone: string, length: number, now = Date.now()) {
  const { sentAt = 0 } = world.smsLimits[phone] ?? {};
  const secondsLeft = Math.ceil((sentAt + PAUSE_MS - now) / SECOND_MS);
  if (secondsLeft > 0) throw refuse(`验证码已发送，请${secondsLeft}秒后再试`);
  const code = String(randomInt(10 ** (length - 1), 10 ** length));
  // The newest code stands last.
  delete world.smsCodes[phone];
  world.smsCodes[phone] = code;
  world.smsLimits[phone] = { sentAt: now, mistakes: 0 };
  // The developer's phone has no SMS: the code shows where the service runs.
  console.log(`短信验证码 ${phone}: ${code}`);
}

/** A code serves once, and nobody finds it out by trying. */
export function checkSmsCode({ world }: Memory, phone: string, code: unknown) {
  const expected = world.smsCodes[phone];
  if (!expected) throw refuse('验证码已失效，请重新获取');
  const { sentAt = 0, mistakes = 0 } = world.smsLimits[phone] ?? {};
  const isOver = mistakes + 1 >= MOST_MISTAKES;
  if (code === expected || isOver) delete world.smsCodes[phone];
  if (code === expected) return;
  world.smsLimits[phone] = { sentAt, mistakes: mistakes + 1 };
  throw refuse(isOver ? '验证码错误次数过多，请重新获取' : '验证码错误');
}
