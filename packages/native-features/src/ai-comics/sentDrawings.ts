import { create } from 'zustand';

/** By comic: whom or what it has been asked to draw anew, without an answer so far. */
const useSent = create<{ [taskId: string]: readonly string[] | undefined }>()(() => ({}));
const NONE: readonly string[] = [];

/**
 * Names of characters and keys of pictures. They belong to the comic, not to a page: whoever leaves and comes back finds
 * them under way, and nothing is drawn, and paid, twice.
 */
export const useSentDrawings = (taskId: string) => useSent((sent) => sent[taskId] ?? NONE);

/** Counts it among them until the work has ended. */
export async function whileSent<Result>(taskId: string, drawn: string, work: () => Promise<Result>) {
  const others = (sent = NONE) => sent.filter((other) => other !== drawn);
  useSent.setState((sent) => ({ [taskId]: [...others(sent[taskId]), drawn] }));
  try {
    return await work();
  } finally {
    useSent.setState((sent) => ({ [taskId]: others(sent[taskId]) }));
  }
}
