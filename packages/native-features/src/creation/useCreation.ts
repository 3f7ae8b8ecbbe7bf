import { router, useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useReducer, useRef } from 'react';
import { goToLogin, isSignedIn } from '../account/loginGate';
import { type UserInfo, useUserStore } from '../account/userStore';
import { ConfirmDialog } from '../components/confirmDialog/ConfirmDialog';
import { useLoadingCard } from '../components/loading/loadingCard';
import { isInFront, useOwnPage, watchPages } from '../core/pagesInFront';
import { showToast } from '../core/toast';
import { listMade, type SubmitAnswer } from './afterSubmit';
import { type CreationEnd, type CreationFailure, createTask } from './createTask';
import { goOn, PAGE } from './creationRoad';
import { keepFormerTask, type SentForm } from './formerTask';
import { releaseTaskSubmitLock, tryAcquireTaskSubmitLock } from './taskSubmitLock';
import { takeForm } from './useFormPart';
import { useVideoTaskStore } from './useVideoTaskStore';

/** What a press wants made. */
type Order = {
  /** Sends it to the service; another try calls it again. A `CreationStop` says why it can't be sent. */
  submit: (signal: AbortSignal) => Promise<SubmitAnswer>;
  /** Leaves the page for what was made. */
  follow: (answer: SubmitAnswer) => void;
  /** What it was made of, where that is not the page's own form as it was at the press. */
  getForm?: () => SentForm | undefined;
};

type CreationOptions = {
  /** Covers the page while the creation is under way. */
  busyText?: string;
  /** It may take long, as files go up first: the creator can end it. */
  canCancel?: boolean;
  /** For a page without a form, which a press has opened for this. It shows a failure where others tell it. */
  order?: Order;
};

const isSomebodyElse = ({ ticket, passid }: UserInfo, creator: UserInfo | null) =>
  creator !== null && creator.passid > 0 && ticket !== '' && passid !== creator.passid;

/** For whoever is on another page by now. */
function tellElsewhere(end: CreationEnd) {
  if (end.type === 'made') showToast('作品已经开始生成\n可在「作品集」中查看');
  else if (end.type === 'unanswered') showToast(`${end.reason}\n作品可能已经在生成，可到「作品集」看看`);
  else if (end.type === 'refused' && end.reason) showToast(`作品没有生成：${end.reason}`);
}

function tellHere({ type, reason, note }: CreationFailure) {
  // A toast would be gone before it is understood that another try may make, and cost, a second work.
  if (type === 'unanswered')
    ConfirmDialog.show({ content: `${reason}\n${note}`, confirmText: '知道了', showCancel: false });
  else if (type === 'refused' && reason) showToast(reason);
}

/**
 * Takes a page along the road of every creation: it stays, held and with all that was put in, until something was
 * made. When the login has expired, the creation goes on by itself after the next one, unless somebody else has signed
 * in: for them nothing of it is left.
 */
export function useCreation({ busyText = '', canCancel = false, order }: CreationOptions = {}) {
  const isFocused = useIsFocused();
  const user = useUserStore(({ userInfo }) => userInfo);
  const [road, happen] = useReducer(goOn, PAGE);
  const hasForm = order === undefined;
  /** By the last press: a login that comes between makes the page load anew. */
  const ordered = useRef<Order>(undefined);
  const attempt = useRef<AbortController>(null);
  const creator = useRef<UserInfo>(null);
  const followed = useRef<SubmitAnswer>(null);

  /** Lets go of the attempt. It ends without the page, and the creator hears how. */
  function letGo() {
    if (attempt.current && hasForm) releaseTaskSubmitLock();
    attempt.current = null;
  }

  async function send() {
    if (!ordered.current) return;
    const { submit, getForm } = ordered.current;
    if (hasForm && !tryAcquireTaskSubmitLock()) {
      happen({ type: 'left' });
      return showToast('已有任务正在提交，请稍候');
    }
    const current = new AbortController();
    attempt.current = current;
    creator.current = user;
    const end = await createTask(() => submit(current.signal));
    if (attempt.current === current) {
      letGo();
      happen(end);
    } else if (!isSomebodyElse(useUserStore.getState().userInfo, user)) {
      const isUnwanted = current.signal.aborted && end.type !== 'made';
      if (!isUnwanted) tellElsewhere(end);
    }
    const form = getForm?.();
    if (end.type === 'made' && form) keepFormerTask(listMade(end.answer), user.passid, form);
  }

  function start(next: Order) {
    if (attempt.current || road.at === 'made') return;
    const form = takeForm();
    const hasParts = form && Object.keys(form.parts).length > 0;
    ordered.current = { getForm: () => (hasParts ? form : undefined), ...next };
    happen({ type: 'pressed', isSignedIn: isSignedIn() });
    if (isSignedIn()) return void send();
    // Whose login has expired still owns what they have begun.
    creator.current ??= user;
    goToLogin();
  }

  function stop() {
    attempt.current?.abort();
    letGo();
    happen({ type: 'left' });
  }

  const begin = useEffectEvent(() => {
    if (order && !ordered.current) start(order);
  });
  const leave = useEffectEvent(letGo);
  useEffect(() => {
    begin();
    return () => leave();
  }, []);

  const isBusy = road.at === 'service' || road.at === 'made';
  useLoadingCard(isBusy && busyText !== '', busyText, { onCancel: canCancel ? stop : undefined });

  const settle = useEffectEvent(() => {
    if (isSomebodyElse(user, creator.current)) {
      if (!isFocused) return;
      useVideoTaskStore.getState().clearVideoTask();
      creator.current = null;
      happen({ type: 'somebodyElse' });
      // The pages below hold the former user's forms.
      router.dismissTo('/');
    } else if (road.at === 'login') {
      if (!isFocused || !user.ticket || user.ticket === creator.current?.ticket) return;
      happen({ type: 'signedIn' });
      void send();
    } else if (road.at === 'made' && followed.current !== road.answer) {
      if (!isFocused) return tellElsewhere({ type: 'made', answer: road.answer });
      followed.current = road.answer;
      ordered.current?.follow(road.answer);
    } else if (road.at === 'failed' && hasForm) {
      if (isFocused) tellHere(road.failure);
      else tellElsewhere(road.failure);
      happen({ type: 'told' });
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each may be what the creation has waited for
  useEffect(() => settle(), [isFocused, road, user.ticket]);

  const comeBack = useEffectEvent(() => {
    // Whoever has closed the login may sign in for something else later. That must not send the form.
    if (road.at === 'login' && !useUserStore.getState().userInfo.ticket) happen({ type: 'cameBack' });
  });
  useEffect(() => {
    if (isFocused) comeBack();
  }, [isFocused]);
  const ownPage = useOwnPage();
  const isAtLogin = road.at === 'login';
  useEffect(() => {
    // Whoever presses back at once closes the login before it was drawn, and this page never lost the focus.
    if (isAtLogin) return watchPages(() => isInFront(ownPage) && comeBack());
  }, [isAtLogin, ownPage]);

  return {
    start,
    /** Sends the last order once more. */
    retry: () => ordered.current && start(ordered.current),
    /** The creator wants no more of it. */
    stop,
    isBusy,
    /** For a page without a form. */
    failure: road.at === 'failed' ? road.failure : undefined,
  };
}
