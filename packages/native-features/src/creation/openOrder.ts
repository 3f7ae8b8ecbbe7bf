import { randomUUID } from 'expo-crypto';
import { useUserStore } from '../account/userStore';
import { withMark } from '../core/api/orderMark';
import { storage } from '../core/keyValueStores';
import { number, read, record, text } from '../core/read';
import { parseRecord } from '../core/records';
import { showToast } from '../core/toast';
import type { SubmitAnswer } from './afterSubmit';
import { WORK_BEGUN } from './creationEnd';
import { findWork } from './findWork';

/** The order that has no answer yet. The app may end before it comes. */
const store = storage('openOrder');
const ORDER = 'order';
const order = record({ mark: text, passid: number });

/** Of an earlier run of the app. */
const left = read(order, parseRecord(store.getString(ORDER)));

const getPassid = () => useUserStore.getState().userInfo.passid;

export function openOrder() {
  const mark = randomUUID();
  let isSigned = false;
  return {
    mark,
    /** Only a task's request can be: other works can't be looked for. */
    isSigned: () => isSigned,
    /** Lets the work be found without the service's answer. */
    sign<Request extends object>(request: Request & { extra?: string }) {
      isSigned = true;
      store.set(ORDER, JSON.stringify({ mark, passid: getPassid() }));
      return { ...request, extra: withMark(request.extra, mark) };
    },
  };
}

/**
 * Sends the request that makes the work. `sign` goes over the request of a task. A `CreationStop` says why it can't be
 * sent.
 */
export type Submit = (sign: ReturnType<typeof openOrder>['sign']) => Promise<SubmitAnswer>;

export const closeOrder = () => store.delete(ORDER);

/** The app has just started, so the order is some seconds old. */
const PAUSES_MS = [0, 2000];
let search: ReturnType<typeof findWork> | undefined;
let isTold = false;

/** The work of an order whose answer the app did not live to hear. */
export async function findLeftWork() {
  if (left?.passid !== getPassid()) return null;
  search ??= findWork(left.mark, PAUSES_MS);
  try {
    const work = await search;
    closeOrder();
    return work;
  } catch {
    // The next one to ask may get an answer.
    search = undefined;
    return null;
  }
}

/** The same, for the first one to ask. */
export async function takeLeftWork() {
  const work = isTold ? null : await findLeftWork();
  if (isTold || !work) return null;
  isTold = true;
  return work;
}

/** For whoever has left the app, or lost it, while a work was ordered. */
export async function tellOfLeftWork() {
  if (await takeLeftWork()) showToast(WORK_BEGUN);
}
