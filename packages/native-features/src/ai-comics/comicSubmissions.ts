import { removeSignature } from 'platform/src/files/signedUrl';
import { CreationError } from '../creation/creationResult';
import {
  AI_COMIC_STEP,
  type AiComicCharacter,
  type AiComicImportInput,
  createAiComicTaskApi,
  retryAiComicFirstImageApi,
  submitAiComicStepApi,
} from './aiComicApi';
import { loadComicInput, WizardStep } from './comicState';
import { loadForSubmission } from './createSubmission';

type SubmitResponse = { data: { status?: string; error_message: string; task_id?: string } };

/** Starts the next step of a comic, or repeats one. */
export type ComicSubmission = {
  step: WizardStep;
  send: () => Promise<SubmitResponse>;
  /** The task of the comic, unless the response contains another. */
  taskId?: string;
  /** The comic's new input, if the step changes it. */
  input?: AiComicImportInput;
  /** The number of images that the user has selected. */
  imageCount?: number;
  /** The images of the characters that the user has confirmed. */
  characterImages?: readonly string[];
  /** Shown when the service rejects the request without a message. */
  failureText: string;
};

/** Creates the comic. An existing one starts again with the new input. */
export const extractCharacters = (taskId: string, import_input: AiComicImportInput): ComicSubmission =>
  taskId
    ? {
        step: WizardStep.CHARACTERS,
        send: () => submitAiComicStepApi({ task_id: taskId, step: AI_COMIC_STEP.CHARACTER, import_input }),
        taskId,
        input: import_input,
        failureText: '任务提交失败',
      }
    : {
        step: WizardStep.CHARACTERS,
        send: () => createAiComicTaskApi(import_input),
        input: import_input,
        failureText: '任务创建失败',
      };

/** Loads the comic's input if this page has not submitted it. `onMissing`: the service has no input either. */
export const extractCharactersAgain = (
  taskId: string,
  submittedInput: AiComicImportInput | undefined,
  onMissing: () => void,
): ComicSubmission => ({
  step: WizardStep.CHARACTERS,
  async send() {
    const input = submittedInput ?? (await loadForSubmission(loadComicInput(taskId)));
    if (input) return extractCharacters(taskId, input).send();
    onMissing();
    throw new CreationError('请重新导入文章');
  },
  taskId,
  failureText: '任务提交失败',
});

export function drawFirstImage(taskId: string, allCharacters: AiComicCharacter[]): ComicSubmission {
  const characters = allCharacters.filter(({ three_view_url }) => three_view_url);
  return {
    step: WizardStep.FIRST_IMAGE,
    send: () => submitAiComicStepApi({ task_id: taskId, step: AI_COMIC_STEP.FIRST_IMAGE, characters }),
    taskId,
    characterImages: characters.map(({ three_view_url }) => removeSignature(three_view_url)),
    failureText: '首图生成失败',
  };
}

export const redrawFirstImage = (taskId: string): ComicSubmission => ({
  step: WizardStep.FIRST_IMAGE,
  send: () => retryAiComicFirstImageApi(taskId),
  taskId,
  failureText: '首图生成失败',
});

export const drawComic = (taskId: string, user_unit_count: number): ComicSubmission => ({
  step: WizardStep.COMIC,
  send: () => submitAiComicStepApi({ task_id: taskId, step: AI_COMIC_STEP.COMIC, user_unit_count }),
  imageCount: user_unit_count,
  failureText: '漫画生成失败',
});
