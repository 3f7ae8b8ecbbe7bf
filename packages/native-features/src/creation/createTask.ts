import { isRecord } from '../core/records';
import { isSignedOut } from '../core/request/serviceClient';
import { UploadError } from '../transfer/uploadError';
import { hasMade, type SubmitAnswer } from './afterSubmit';

type Advice = {
  /** What the user can do, or need not fear. */
  note?: string;
  /** Trying again would change nothing. */
  isFinal?: boolean;
};

/** Thrown by a tool whose creation can't go on. The message tells the user why; it is empty when they know already. */
export class CreationStop extends Error {
  constructor(
    message: string,
    readonly advice: Advice = {},
  ) {
    super(message);
  }
}

/** What a failed step throws on. An expired login stays one: the creation goes on after the next. */
export function toStop(error: unknown, message: string, advice?: Advice) {
  if (isSignedOut(error)) return error;
  const isLost = error instanceof UploadError && error.type === 'LOST';
  return isLost ? new CreationStop(error.message, { isFinal: true }) : new CreationStop(message, advice);
}

export type CreationFailure = Advice & {
  /** Unanswered: the task may exist all the same. */
  type: 'refused' | 'unanswered' | 'signedOut';
  reason: string;
};

/** How the service's part of a creation can end. One request may have made several tasks. */
export type CreationEnd = { type: 'made'; answer: SubmitAnswer } | CreationFailure;

export const SIGNED_OUT: CreationFailure = { type: 'signedOut', reason: '登录后继续创建', note: '素材都还在' };
const UNANSWERED: CreationFailure = {
  type: 'unanswered',
  reason: '网络错误，请稍后再试',
  note: '作品可能已经在生成，重试前可先到作品集看看',
};

const hasReason = (error: unknown): error is { msg: string } => isRecord(error) && typeof error.msg === 'string';

/** For a question to the service that comes before the task. While it has no answer, nothing is being made. */
export async function askFirst(question: () => Promise<unknown>) {
  try {
    await question();
  } catch (error) {
    throw isSignedOut(error) || hasReason(error) ? error : new CreationStop(UNANSWERED.reason);
  }
}

const refused = (reason: string, advice?: Advice): CreationFailure => ({ type: 'refused', reason, ...advice });

export async function createTask(submit: () => Promise<SubmitAnswer>): Promise<CreationEnd> {
  try {
    const answer = await submit();
    return hasMade(answer) ? { type: 'made', answer } : refused('创建任务失败：未返回任务ID');
  } catch (error) {
    if (isSignedOut(error)) return SIGNED_OUT;
    if (error instanceof CreationStop) return refused(error.message, error.advice);
    if (hasReason(error)) return refused(error.msg);
    console.warn('A creation got no answer', error);
    return UNANSWERED;
  }
}
