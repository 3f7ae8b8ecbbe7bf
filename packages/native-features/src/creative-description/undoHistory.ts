import { type NamedFile, updateMentions } from './mentions';

/** Quick edits of the same kind are undone together, except `other` ones, for example a paste. */
export type Edit = 'typed' | 'deleted' | 'other';

type Step = { text: string; files: readonly NamedFile[]; edit: Edit; time: number };

/** A longer pause starts a new step. */
const PAUSE_MS = 500;
const MAX_STEPS = 100;

/** The texts that a field has had. They are returned with the current names of the files that they mention. */
export function createUndoHistory(initialText: string) {
  let steps: Step[] = [{ text: initialText, files: [], edit: 'other', time: 0 }];
  let index = 0;
  return {
    canStep: (by: -1 | 1) => steps[index + by] !== undefined,
    record(text: string, files: readonly NamedFile[], edit: Edit, time: number) {
      const latest = steps[index];
      if (text === latest?.text) {
        steps[index] = { ...latest, files };
        return;
      }
      const isContinued = edit !== 'other' && edit === latest?.edit && time - latest.time < PAUSE_MS;
      steps = [...steps.slice(0, isContinued ? index : index + 1), { text, files, edit, time }].slice(-MAX_STEPS);
      index = steps.length - 1;
    },
    /** Returns the nearest text that differs from the current `text`. Removed files can make two steps equal. */
    step(by: -1 | 1, text: string, files: readonly NamedFile[]) {
      for (let step = steps[index + by]; step; step = steps[index + by]) {
        index += by;
        const nextText = updateMentions(step.text, step.files, files);
        steps[index] = { text: nextText, files, edit: 'other', time: 0 };
        if (nextText !== text) return nextText;
      }
      return text;
    },
  };
}

/** Returns the index in `text` where its difference from `previous` ends. */
export function findChangeEnd(previous: string, text: string) {
  const shorterLength = Math.min(previous.length, text.length);
  let prefixLength = 0;
  while (prefixLength < shorterLength && previous[prefixLength] === text[prefixLength]) prefixLength += 1;
  let suffixLength = 0;
  while (suffixLength < shorterLength - prefixLength && previous.at(-1 - suffixLength) === text.at(-1 - suffixLength))
    suffixLength += 1;
  return text.length - suffixLength;
}
