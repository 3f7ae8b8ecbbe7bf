import { CreationError, toCreationError } from '../creation/creationResult';
import {
  AI_COMIC_STEP,
  type AiComicCharacter,
  type AiComicImportInput,
  createAiComicTaskApi,
  retryAiComicFirstImageApi,
  submitAiComicStepApi,
} from './aiComicApi';
import { loadComicInput } from './comicState';

type Answer = { data: { status?: string; error_message: string; task_id?: string } };

/** What has the service work at the next step. */
export type ComicSubmission = {
  send: () => Promise<Answer>;
  /** The task that goes on, where the answer doesn't name another. */
  taskId?: string;
  /** What the comic is made of from now on, where it changes. */
  input?: AiComicImportInput;
  /** How many images the user wants of the comic. */
  imageCount?: number;
  /** Said when the service refuses without a word. */
  failure: string;
};

/** A task that there is already begins anew. */
export const findCharacters = (taskId: string, import_input: AiComicImportInput): ComicSubmission =>
  taskId
    ? {
        send: () => submitAiComicStepApi({ task_id: taskId, step: AI_COMIC_STEP.CHARACTER, import_input }),
        taskId,
        input: import_input,
        failure: '任务提交失败',
      }
    : { send: () => createAiComicTaskApi(import_input), input: import_input, failure: '任务创建失败' };

/** By what the comic is made of. The service is asked for that, unless this page has `sent` it. */
export const findCharactersAgain = (
  taskId: string,
  sent: AiComicImportInput | undefined,
  onMissing: () => void,
): ComicSubmission => ({
  async send() {
    const load = () =>
      loadComicInput(taskId).catch((error: unknown) => {
        throw toCreationError(error, '网络错误，请稍后再试');
      });
    const input = sent ?? (await load());
    if (input) return findCharacters(taskId, input).send();
    onMissing();
    throw new CreationError('请重新导入文章');
  },
  taskId,
  failure: '任务提交失败',
});

export const drawFirstImage = (taskId: string, characters: AiComicCharacter[]): ComicSubmission => ({
  send: () =>
    submitAiComicStepApi({
      task_id: taskId,
      step: AI_COMIC_STEP.FIRST_IMAGE,
      characters: characters.filter(({ three_view_url }) => three_view_url),
    }),
  taskId,
  failure: '首图生成失败',
});

export const drawFirstImageAgain = (taskId: string): ComicSubmission => ({
  send: () => retryAiComicFirstImageApi(taskId),
  taskId,
  failure: '首图生成失败',
});

export const drawComic = (taskId: string, user_unit_count: number): ComicSubmission => ({
  send: () => submitAiComicStepApi({ task_id: taskId, step: AI_COMIC_STEP.COMIC, user_unit_count }),
  imageCount: user_unit_count,
  failure: '漫画生成失败',
});
