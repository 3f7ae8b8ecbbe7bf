import { emitTaskSubmitSuccess } from '../core/appEvents';
import { tellFailure } from '../core/requests/failures';
import { showToast } from '../core/toast';
import { findOut, isUnanswered } from '../creation/findOut';
import { AI_COMIC_STATUS } from './aiComicApi';

type Answer = { status?: string; error_message: string };

export type ComicChange<Data> = {
  send: () => Promise<{ data: Data }>;
  /** Said when the service refuses without a word. */
  failure: string;
  /** Of what costs something: whether the comic shows that the service has begun. */
  hasBegun?: () => Promise<boolean>;
};

export type Outcome<Data> =
  /** Without data the comic has told, not the service. */
  | { type: 'begun'; data?: Data }
  | { type: 'refused' }
  /** Nobody knows. Sent once more it might be done, and paid, twice. */
  | { type: 'unknown'; lookAgain: () => Promise<Outcome<Data>> };

const wasRefused = ({ status, error_message }: Answer) =>
  status ? status === AI_COMIC_STATUS.FAILED : error_message !== '';

/** Changes something of a comic that is already there. The user learns why it can't be done, wherever they are. */
export async function changeComic<Data extends Answer>(change: ComicChange<Data>): Promise<Outcome<Data>> {
  const { send, failure, hasBegun } = change;
  function refuse(reason: string) {
    showToast(reason);
    return { type: 'refused' } as const;
  }
  async function look(): Promise<Outcome<Data>> {
    try {
      if (!hasBegun || !(await findOut(hasBegun))) return refuse('没有提交成功，请再试一次');
      emitTaskSubmitSuccess();
      return { type: 'begun' };
    } catch (error) {
      tellFailure(error);
      return { type: 'unknown', lookAgain: look };
    }
  }
  try {
    const { data } = await send();
    if (wasRefused(data)) return refuse(data.error_message || failure);
    // Until the comic shows it, the same could be asked for once more.
    if (hasBegun) await findOut(hasBegun).catch(() => {});
    return { type: 'begun', data };
  } catch (error) {
    if (hasBegun && isUnanswered(error)) return look();
    tellFailure(error);
    return { type: 'refused' };
  }
}
