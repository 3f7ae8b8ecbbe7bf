/** `refusal`: the task fails before its first step. `question`: it waits for the user. */
const OUTCOMES = ['success', 'failure', 'refusal', 'question'] as const;
export type TaskOutcome = (typeof OUTCOMES)[number];
export const isTaskOutcome = (text: unknown): text is TaskOutcome => OUTCOMES.some((outcome) => outcome === text);
