import { randomUUID } from 'expo-crypto';
import { useUserStore } from '../account/userStore';
import { withMark } from '../core/api/orderMark';
import { storage } from '../core/kept/keyValueStores';
import { showToast } from '../core/toast';
import { number, read, record, text } from '../core/values/read';
import { parseRecord } from '../core/values/records';
import type { SubmitAnswer } from './afterSubmit';
import { WORK_BEGUN } from './creationEnd';
import { findWork } from './findWork';

/** The order that has no answer yet. The app may end before it comes. */
const store = storage('openOrder');
const ORDER = 'order';
const order = record({ mark: text, passid: number });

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

/** Nobody knows what has become of it: the app has ended meanwhile, or the service does not answer that either. */
let left = read(order, parseRecord(store.getString(ORDER)));
let search: ReturnType<typeof findWork> | undefined;
let isTold = false;

export function closeOrder() {
  store.delete(ORDER);
  left = undefined;
}

export function leaveOrder(mark: string) {
  left = { mark, passid: getPassid() };
  search = undefined;
  isTold = false;
}

/** It is some seconds old at least. */
const PAUSES_MS = [0, 2000];

async function askForLeftWork() {
  if (left?.passid !== getPassid()) return null;
  search ??= findWork(left.mark, PAUSES_MS);
  return search.catch((error) => {
    search = undefined;
    throw error;
  });
}

/** What has become of it, for the first one to ask. Rejects when nobody knows yet. */
export async function takeLeftWork() {
  const work = isTold ? null : await askForLeftWork();
  if (isTold || !work) return null;
  isTold = true;
  return work;
}

/** The same for the page that it was sent from, loaded anew. It opens the work, whoever has been told. */
export async function findLeftWork() {
  const work = await askForLeftWork();
  isTold = true;
  return work;
}

/** For whoever has left the app, or lost it, while a work was ordered. */
export async function tellOfLeftWork() {
  if (await takeLeftWork().catch(() => null)) showToast(WORK_BEGUN);
}
