import { type ApiFields, apiGet, apiPost } from '../core/api/call';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import {
  flag,
  type Infer,
  id,
  listOf,
  nonEmptyListOf,
  number,
  oneOf,
  optional,
  optionalListOf,
  record,
  type Schema,
  text,
  withDefault,
} from '../core/utils/schema';

export const AI_COMIC_STEP = {
  UNSPECIFIED: 'AI_COMIC_STEP_UNSPECIFIED',
  CHARACTER: 'AI_COMIC_STEP_CHARACTER',
  FIRST_IMAGE: 'AI_COMIC_STEP_FIRST_IMAGE',
  COMIC: 'AI_COMIC_STEP_COMIC',
} as const;

export const AI_COMIC_STATUS = {
  PENDING: 'AI_COMIC_GENERATION_STATUS_PENDING',
  GENERATING: 'AI_COMIC_GENERATION_STATUS_GENERATING',
  SUCCESS: 'AI_COMIC_GENERATION_STATUS_SUCCESS',
  FAILED: 'AI_COMIC_GENERATION_STATUS_FAILED',
} as const;

const words = withDefault(text, '');
const count = withDefault(number, 0);
const status = optional(oneOf(...Object.values(AI_COMIC_STATUS)));
type AiComicStatus = Infer<typeof status>;

export const isAiComicProcessing = (current: AiComicStatus) =>
  current === AI_COMIC_STATUS.PENDING || current === AI_COMIC_STATUS.GENERATING;

const style = record({
  name: text,
  value: words,
  /** An entry without a picture stands for the user's own style. */
  image_url: words,
  is_default: withDefault(flag, false),
});
export type AiComicStyle = Infer<typeof style>;

const config = record({
  steps: listOf(record({ step_id: number, step_name: text })),
  styles: nonEmptyListOf(style),
  /** Width and height, like "3:4". The first is the usual one. */
  aspect_ratios: nonEmptyListOf(text),
  custom_style_reference_supported: withDefault(flag, false),
  novel_chapter_min_length: optional(number),
  novel_chapter_max_length: optional(number),
  novel_name_max_length: optional(number),
});
export type AiComicConfig = Infer<typeof config>;

/** What a comic is made of. */
const importInput = record({
  aspect_ratio: words,
  ai_comic_style_name: words,
  art_style: words,
  novel_name: words,
  novel_text: words,
  style_image_url: words,
  /** Only of the user's own style: its picture. */
  style_reference_urls: optionalListOf(text),
});
export type AiComicImportInput = Infer<typeof importInput>;

const character = record({
  /** Tells the characters of a comic apart. */
  name: words,
  identity: words,
  appearance: words,
  clothing: words,
  personality: words,
  /** The user's own wishes. */
  supplement_text: words,
  visual_description: words,
  /** Where the chapter speaks of them. */
  source_text: words,
  three_view_url: words,
  three_view_status: status,
  /** Of the latest drawing after the first. */
  three_view_retry_status: status,
  error_message: words,
});
export type AiComicCharacter = Infer<typeof character>;

/** A new drawing that has not begun yet leaves the state of the first one. */
export const getThreeViewStatus = ({ three_view_status, three_view_retry_status }: AiComicCharacter) =>
  three_view_retry_status && three_view_retry_status !== AI_COMIC_STATUS.PENDING
    ? three_view_retry_status
    : three_view_status;

const characterDetail = record({
  extraction_status: status,
  characters: listOf(character),
  error_message: words,
  task_status_reason: words,
});
export type AiComicCharacterDetail = Infer<typeof characterDetail>;

const imageVersion = record({
  version_id: withDefault(id, ''),
  image_url: words,
  /** The comic shows it. */
  is_selected: withDefault(flag, false),
  created_at: words,
});
export type AiComicImageVersion = Infer<typeof imageVersion>;

/** One picture of the comic. */
const unit = record({
  unit_id: withDefault(id, ''),
  unit_index: optional(number),
  image_status: status,
  image_url: words,
  image_versions: listOf(imageVersion),
  error_message: words,
  story_summary: words,
  source_text: words,
  character_names: listOf(text),
  is_golden_unit: withDefault(flag, false),
});
export type AiComicUnit = Infer<typeof unit>;

const firstImage = record({
  unit_id: withDefault(id, ''),
  unit_index: optional(number),
  image_url: words,
  status,
  error_message: words,
});
const firstImageDetail = record({
  /** Of the division of the chapter into units. */
  chapter_parse_status: status,
  chapter_parse_error_message: words,
  first_image: optional(firstImage),
  units: listOf(unit),
  unit_count: count,
  min_generate_unit_count: count,
  max_generate_unit_count: count,
  import_input: optional(importInput),
  error_message: words,
});
export type AiComicFirstImageDetail = Infer<typeof firstImageDetail>;

const workCollection = record({
  task_id: optional(id),
  current_step: optional(text),
  import_input: optional(importInput),
  /** One page of them. */
  units: listOf(unit),
  /** Of the whole comic. */
  unit_count: count,
  success_count: count,
  novel_name: words,
  error_message: words,
});
export type AiComicWorkCollection = Infer<typeof workCollection>;

const addressOf = (path: string) => `/api/ai/comic/${path}`;

const beginning = { status, error_message: words };

/** Asks for work that the portfolio shows. A refusal may come as a status. */
async function begin<Answer extends { status?: AiComicStatus }>(
  path: string,
  shape: Schema<Answer>,
  request: ApiFields,
) {
  const answer = await apiPost(addressOf(path), shape, request);
  if (answer.data.status !== AI_COMIC_STATUS.FAILED) emitTaskSubmitSuccess();
  return answer;
}

export const getAiComicConfigApi = () => apiGet(addressOf('config'), config);

export async function createAiComicTaskApi(input: AiComicImportInput) {
  const answer = await apiPost(
    addressOf('task/create'),
    record({ task_id: optional(id), error_message: words }),
    input,
  );
  if (answer.data.task_id) emitTaskSubmitSuccess();
  return answer;
}

type StepRequest = { task_id: string } & (
  | { step: typeof AI_COMIC_STEP.CHARACTER; import_input: AiComicImportInput }
  | { step: typeof AI_COMIC_STEP.FIRST_IMAGE; characters: AiComicCharacter[] }
  | { step: typeof AI_COMIC_STEP.COMIC; user_unit_count: number }
);
export const submitAiComicStepApi = (request: StepRequest) =>
  begin('step/submit', record({ ...beginning, task_id: optional(id) }), request);

export const getAiComicCharacterDetailApi = (task_id: string) =>
  apiGet(addressOf('character/detail'), characterDetail, { task_id });

/** Looks for a character in the chapter. */
export const extractAiComicCharacterApi = (request: {
  task_id: string;
  character_name: string;
  supplement_text?: string;
}) => apiPost(addressOf('character/extract'), record({ ...beginning, character: optional(character) }), request);

/** Draws a character, also one that is new. */
export const retryAiComicCharacterApi = (task_id: string, drawn: AiComicCharacter) =>
  begin('character/retry', record(beginning), { task_id, character_name: drawn.name, character: drawn });

export const getAiComicFirstImageDetailApi = (task_id: string) =>
  apiGet(addressOf('first_image/detail'), firstImageDetail, { task_id });

export const retryAiComicFirstImageApi = (task_id: string) =>
  begin('first_image/retry', record(beginning), { task_id });

export const getAiComicWorkCollectionDetail = ({
  page = 1,
  pageSize = 20,
  ...request
}: {
  task_id: string;
  page?: number;
  pageSize?: number;
}) => apiGet(addressOf('work_collection/detail'), workCollection, { ...request, page, pageSize });

type UnitRequest = { task_id: string; unit_id: string };

/** The answer names the task and unit under which the new drawing is followed, where they are others. */
export const retryAiComicUnit = (request: UnitRequest) =>
  begin('unit/retry', record({ ...beginning, task_id: optional(id), resource_id: optional(id) }), request);

export const getAiComicUnitRetryDetail = (request: UnitRequest) =>
  apiGet(addressOf('unit/retry/detail'), record({ unit: optional(unit) }), request);

export const selectAiComicUnitImageVersion = (request: UnitRequest & { version_id: string }) =>
  apiPost(
    addressOf('unit/image_version/select'),
    record({ selected_version_id: optional(id), image_url: words, error_message: words }),
    request,
  );

/** Has the service pack pictures into one file. */
export const createAiComicDownloadPackage = (request: { task_id: string; image_urls: string[] }) =>
  apiPost(addressOf('package/create'), record({ package_id: id }), request);

export const AI_COMIC_PACKAGE_READY = 'AI_COMIC_PACKAGE_STATUS_SUCCESS';

export const getAiComicDownloadPackageDetail = (request: { package_id: string }) =>
  apiGet(addressOf('package/detail'), record({ status: words, download_url: words }), request);
