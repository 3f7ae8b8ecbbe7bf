import {
  AI_COMIC_STEP,
  type AiComicImportInput,
  type AiComicWorkCollection,
  getAiComicWorkCollectionDetail,
} from '../core/api/aiComicApi';
import { getTaskDetailApi, TaskStatus, type TaskWithSteps } from '../core/api/taskApi';

/** The wizard's steps, by the service's numbers. */
export const WizardStep = { IMPORT: 0, CHARACTERS: 1, FIRST_IMAGE: 2, COMIC: 3 } as const;
export type WizardStep = (typeof WizardStep)[keyof typeof WizardStep];

/** Where a comic stands. */
export type ComicState = {
  /** "ready": it's the user's turn. */
  status: 'ready' | 'working' | 'failed' | 'finished';
  /** What the user has to do or look at. */
  step?: WizardStep;
  /** How the service is getting on, or why it has failed. */
  info?: TaskWithSteps;
  input?: AiComicImportInput;
};

export const NEW_COMIC: ComicState = { status: 'ready', step: WizardStep.IMPORT };

export function readComicStatus({ task, step_list }: TaskWithSteps): ComicState['status'] {
  if (task.task_status === TaskStatus.SUCCESS) return 'finished';
  const hasFailed = step_list.some(
    ({ step_id, step_status }) => step_id === task.current_step && step_status === TaskStatus.FAILED,
  );
  if (hasFailed || task.task_status === TaskStatus.FAILED) return 'failed';
  return step_list.some(({ step_status }) => step_status === TaskStatus.RUNNING) ? 'working' : 'ready';
}

function readStep({ current_step }: AiComicWorkCollection): WizardStep {
  if (current_step === AI_COMIC_STEP.COMIC) return WizardStep.COMIC;
  return current_step === AI_COMIC_STEP.FIRST_IMAGE ? WizardStep.FIRST_IMAGE : WizardStep.CHARACTERS;
}

export async function loadComicState(task_id: string): Promise<ComicState> {
  const { data: info } = await getTaskDetailApi({ task_id });
  const status = readComicStatus(info);
  if (status === 'finished') return { status, step: WizardStep.COMIC };
  if (status === 'working') return { status, info };
  const collection = getAiComicWorkCollectionDetail({ task_id });
  if (status === 'ready') {
    const { data } = await collection;
    return { status, step: readStep(data), input: data.import_input };
  }
  // A comic that failed early may have none. Why it failed shows all the same.
  const input = await collection.then(({ data }) => data.import_input).catch(() => undefined);
  return { status, info, input };
}
