import { uniqueBy } from '../core/requests/pagedList';

/** How long an accepted submission can wait before the service starts it. */
const MAX_WAIT_MS = 10 * 60_000;
/** A previous failure disappears within this time. One that remains belongs to the new submission. */
const MAX_FAILURE_MS = 10_000;

type QueueOptions<Item> = {
  getId: (item: Item) => unknown;
  /** Whether the service has started the submission since it sent `previous`. */
  hasStarted: (current: Item, previous: Item) => boolean;
  hasFailed: (item: Item) => boolean;
};

/** `previous`: undefined for a new item. */
type Submission<Item> = { submitted: Item; previous?: Item; acceptedAt: number; maxWaitMs: number };

/**
 * Accepted submissions that the service has not started. Until then it still sends the previous state of their items, or
 * does not list a new item. Not stored in the page, as the user may close and reopen it.
 */
export function createSubmissionQueue<Item>({ getId, hasStarted, hasFailed }: QueueOptions<Item>) {
  const submissionsByTask = new Map<string, Submission<Item>[]>();
  const getSubmissions = (taskId: string) => submissionsByTask.get(taskId) ?? [];

  function isWaiting({ submitted, previous, acceptedAt, maxWaitMs }: Submission<Item>, items: readonly Item[]) {
    const current = items.find((item) => getId(item) === getId(submitted));
    const waitedMs = Date.now() - acceptedAt;
    if (current === undefined) return waitedMs < maxWaitMs;
    const maxMs = hasFailed(current) ? MAX_FAILURE_MS : maxWaitMs;
    return previous !== undefined && !hasStarted(current, previous) && waitedMs < maxMs;
  }

  return {
    /** `submitted`: the item as the user should see it until the service has started. */
    add(taskId: string, submitted: Item, previous?: Item, maxWaitMs = MAX_WAIT_MS) {
      const others = getSubmissions(taskId).filter((other) => getId(other.submitted) !== getId(submitted));
      submissionsByTask.set(taskId, [...others, { submitted, previous, acceptedAt: Date.now(), maxWaitMs }]);
    },
    /** Replaces or adds the items whose submission is still waiting. */
    update(taskId: string, items: readonly Item[]) {
      const waiting = getSubmissions(taskId).filter((submission) => isWaiting(submission, items));
      submissionsByTask.set(taskId, waiting);
      return waiting.length > 0 ? uniqueBy([...items, ...waiting.map(({ submitted }) => submitted)], getId) : items;
    },
  };
}
