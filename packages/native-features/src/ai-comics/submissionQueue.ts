import { uniqueBy } from '../core/requests/pagedList';

/** How long an accepted submission can wait before the service starts it. */
const MAX_WAIT_MS = 10 * 60_000;
/** How long a previous failure is hidden. After this time, the failure may be that of the new submission. */
const MAX_FAILURE_MS = 10_000;

type QueueOptions<Item> = {
  getId: (item: Item) => unknown;
  /** Whether the service has started the submission since it sent `previous`. */
  hasStarted: (current: Item, previous: Item) => boolean;
  hasFailed: (item: Item) => boolean;
};

/** `previous`: undefined for a new item. */
type Submission<Item> = { submitted: Item; previous?: Item; acceptedAt: number; maxShownMs: number };

/**
 * Accepted submissions that the service has not started. Until then it still sends the previous state of their items, or
 * does not list a new item. Not stored in the page, as the user may close and reopen it.
 */
export function createSubmissionQueue<Item>({ getId, hasStarted, hasFailed }: QueueOptions<Item>) {
  const submissionsByTask = new Map<string, Submission<Item>[]>();
  const getSubmissions = (taskId: string) => submissionsByTask.get(taskId) ?? [];

  const findCurrent = (items: readonly Item[], { submitted }: Submission<Item>) =>
    items.find((item) => getId(item) === getId(submitted));

  function isWaiting(items: readonly Item[], submission: Submission<Item>) {
    const { previous, acceptedAt } = submission;
    const current = findCurrent(items, submission);
    const isUnchanged = current === undefined || (previous !== undefined && !hasStarted(current, previous));
    return isUnchanged && Date.now() - acceptedAt < MAX_WAIT_MS;
  }

  function isShown(items: readonly Item[], submission: Submission<Item>) {
    const { acceptedAt, maxShownMs } = submission;
    const current = findCurrent(items, submission);
    return Date.now() - acceptedAt < (current && hasFailed(current) ? MAX_FAILURE_MS : maxShownMs);
  }

  return {
    /** `submitted`: the item to show until the service has started the submission, at most for `maxShownMs`. */
    add(taskId: string, submitted: Item, previous?: Item, maxShownMs = MAX_WAIT_MS) {
      const others = getSubmissions(taskId).filter((other) => getId(other.submitted) !== getId(submitted));
      submissionsByTask.set(taskId, [...others, { submitted, previous, acceptedAt: Date.now(), maxShownMs }]);
    },
    /** Returns the items as the user should see them: with the `submitted` items that are still to be shown. */
    update(taskId: string, items: readonly Item[]) {
      const waiting = getSubmissions(taskId).filter((submission) => isWaiting(items, submission));
      submissionsByTask.set(taskId, waiting);
      const shown = waiting.filter((submission) => isShown(items, submission)).map(({ submitted }) => submitted);
      return shown.length > 0 ? uniqueBy([...items, ...shown], getId) : items;
    },
    /** Whether the service may still start the submission, even if the user sees the previous state again. */
    isWaiting: (taskId: string, item: Item) =>
      getSubmissions(taskId).some(({ submitted }) => getId(submitted) === getId(item)),
  };
}
