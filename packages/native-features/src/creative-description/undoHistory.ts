import { type NamedFile, updateMentions } from './mentions';

/** How a text came about: typed or deleted letter by letter, or changed at once. */
export type Edit = 'typed' | 'deleted' | 'whole';

type Step = { text: string; files: readonly NamedFile[]; edit: Edit; at: number };

/** A longer pause ends what is undone together. */
const PAUSE_MS = 500;
const MOST_STEPS = 100;

/** What a text has been, step by step. The files that it names may come and go meanwhile. */
export function createUndoHistory(first: string) {
  let steps: Step[] = [{ text: first, files: [], edit: 'whole', at: 0 }];
  let place = 0;
  return {
    canGo: (by: -1 | 1) => steps[place + by] !== undefined,
    keep(text: string, files: readonly NamedFile[], edit: Edit, at: number) {
      const latest = steps[place];
      if (text === latest?.text) {
        steps[place] = { ...latest, files };
        return;
      }
      const goesOn = edit !== 'whole' && edit === latest?.edit && at - latest.at < PAUSE_MS;
      steps = [...steps.slice(0, goesOn ? place : place + 1), { text, files, edit, at }].slice(-MOST_STEPS);
      place = steps.length - 1;
    },
    /** The text one step back or forth. `text`: the present one, which may differ only by a file that has gone. */
    go(by: -1 | 1, text: string, files: readonly NamedFile[]) {
      for (let step = steps[place + by]; step; step = steps[place + by]) {
        place += by;
        const found = updateMentions(step.text, step.files, files);
        steps[place] = { text: found, files, edit: 'whole', at: 0 };
        if (found !== text) return found;
      }
      return text;
    },
  };
}

/** Where a change of the text ends in the new one. */
export function findChangeEnd(former: string, text: string) {
  const shorter = Math.min(former.length, text.length);
  let start = 0;
  while (start < shorter && former[start] === text[start]) start += 1;
  let kept = 0;
  while (kept < shorter - start && former.at(-1 - kept) === text.at(-1 - kept)) kept += 1;
  return text.length - kept;
}
