import { router, useIsFocused } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { goToLogin, isSignedIn } from '../account/loginGate';
import { type UserInfo, useUserStore } from '../account/userStore';
import { showToast } from '../core/toast';
import type { SubmitAnswer } from './afterSubmit';
import { type CreationEnd, createTask, SIGNED_OUT } from './createTask';
import { releaseTaskSubmitLock, tryAcquireTaskSubmitLock } from './taskSubmitLock';
import { useVideoTaskStore } from './useVideoTaskStore';

type CreationOptions = {
  /** Sends what the page holds to the service; a retry calls it again. A `CreationStop` says why it can't be sent. */
  submit: (signal: AbortSignal) => Promise<SubmitAnswer>;
  /** Leaves the page for what was made. */
  follow: (answer: SubmitAnswer) => void;
  /** The page has no form: it starts by itself, and shows a failure where others have a toast. */
  startsAtOnce?: boolean;
};

type Creation = { status: 'idle' } | { status: 'busy' } | CreationEnd;

const IDLE: Creation = { status: 'idle' };
const BUSY: Creation = { status: 'busy' };

const isSomebodyElse = ({ ticket, passid }: UserInfo, creator: UserInfo | null) =>
  creator !== null && creator.passid > 0 && ticket !== '' && passid !== creator.passid;

/**
 * The road of every creation. The page stays until something was made. When the login has expired, the creation goes
 * on by itself after the next one, unless somebody else has signed in: for them nothing of it is left.
 */
export function useCreation({ submit, follow, startsAtOnce = false }: CreationOptions) {
  const isFocused = useIsFocused();
  const user = useUserStore(({ userInfo }) => userInfo);
  const [creation, setCreation] = useState(startsAtOnce ? BUSY : IDLE);
  const attempt = useRef<AbortController>(null);
  const creator = useRef<UserInfo>(null);

  async function start() {
    if (attempt.current) return;
    if (!isSignedIn()) {
      // Whose login has expired still owns what they have begun.
      creator.current ??= user;
      setCreation(SIGNED_OUT);
      goToLogin();
      return;
    }
    if (!startsAtOnce && !tryAcquireTaskSubmitLock()) {
      showToast('已有任务正在提交，请稍候');
      return;
    }
    const current = new AbortController();
    attempt.current = current;
    creator.current = user;
    setCreation(BUSY);
    const end = await createTask(() => submit(current.signal));
    if (!startsAtOnce) releaseTaskSubmitLock();
    if (current.signal.aborted) return;
    // What was made is not made again, however long the page takes to leave.
    if (end.status !== 'made') attempt.current = null;
    setCreation(end);
  }

  const stop = useCallback(() => {
    attempt.current?.abort();
    attempt.current = null;
  }, []);

  const open = useEffectEvent(() => {
    if (startsAtOnce) void start();
  });
  useEffect(() => {
    open();
    return stop;
  }, [stop]);

  const settle = useEffectEvent(() => {
    if (isSomebodyElse(user, creator.current)) {
      const { clearVideoTask, clearPendingTask } = useVideoTaskStore.getState();
      clearVideoTask();
      clearPendingTask();
      // The pages below hold the former user's forms.
      router.dismissTo('/');
    } else if (creation.status === 'made') {
      follow(creation.answer);
    } else if (creation.status === 'signedOut') {
      if (user.ticket && user.ticket !== creator.current?.ticket) void start();
    } else if ('reason' in creation && !startsAtOnce) {
      if (creation.reason) showToast(creation.reason);
      setCreation(IDLE);
    }
  });
  // An end waits until the page is in front.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each may be what the creation has waited for
  useEffect(() => {
    if (isFocused) settle();
  }, [isFocused, creation, user.ticket]);

  const comeBack = useEffectEvent(() => {
    // Whoever has closed the login may sign in for something else later. That must not submit the form.
    if (!startsAtOnce && creation.status === 'signedOut' && !user.ticket) setCreation(IDLE);
  });
  useEffect(() => {
    if (isFocused) comeBack();
  }, [isFocused]);

  return {
    start,
    /** Ends the attempt. What still comes of it is ignored. */
    stop,
    isBusy: creation.status === 'busy' || creation.status === 'made',
    /** For pages without a form. */
    failure: 'reason' in creation ? creation : undefined,
  };
}
