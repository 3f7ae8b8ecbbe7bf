/** How a task ends: a refused one never starts, one with a question waits for its user. */
const OUTCOMES = ['success', 'failure', 'refusal', 'question'] as const;
export type TaskOutcome = (typeof OUTCOMES)[number];
export const isTaskOutcome = (text: unknown): text is TaskOutcome => OUTCOMES.some((outcome) => outcome === text);
