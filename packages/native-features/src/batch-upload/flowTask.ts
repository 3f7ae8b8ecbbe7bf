import type { TemplateTaskRequest } from '../core/api/templateApi';
import { type PlainRecord, parseRecord } from '../core/utils/records';
import type { TaskExtra } from '../creation/taskExtra';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';

type TemplateParameters = TemplateTaskRequest['parameters'];

/** What the flows leave in `params`; none uses all of it. */
type FlowForm = {
  inputParams?: TemplateParameters['input_parameters'];
  fileParams?: TemplateParameters['file_input_parameters'];
  /** Becomes the task's `extra`. Some flows also keep their option record in it. */
  extraData?: TaskExtra;
  templateTitle?: string;
  mirrorDetailsPayload?: PlainRecord[];
  pipEnabled?: boolean;
  globalContextPrompt?: string;
  originalText?: string;
  modelOptions?: unknown;
  /** `index` is a place in `mirrorDetailsPayload`. */
  localSegmentUris?: { index: number; localUri: string }[];
  localImageUris?: { field: string; localUri: string }[];
};

/** The files behind a field of `fileParams`. */
type ChosenFiles = { field: string; fileList?: { uri?: string; localUri?: string }[] };

const TEMPLATE_FLOWS = ['templateDetail', 'shopDetail'] as const;
const OTHER_FLOWS = ['videoGen', 'dramaShop', 'aishop', 'viralReplicate', 'shortDrama'] as const;
type TemplateFlow = (typeof TEMPLATE_FLOWS)[number];
export type OtherFlow = (typeof OTHER_FLOWS)[number];
export type Flow = TemplateFlow | OtherFlow;

export const isTemplateFlow = (flow: Flow): flow is TemplateFlow => TEMPLATE_FLOWS.some((known) => known === flow);

export type FlowTask = { from: Flow; taskType: number; form: FlowForm; chosenFiles: ChosenFiles[] };

/** The task of a flow that wants it made as soon as its files are up; null for all others. */
export function readFlowTask({ params, extra }: VideoTaskHandOff): FlowTask | null {
  const { from: given, fileParamsWithFiles } = parseRecord(extra);
  const from = [...TEMPLATE_FLOWS, ...OTHER_FLOWS].find((flow) => flow === given);
  const taskType = Number(params.taskType) || 0;
  if (!from || taskType === 0) return null;
  const chosenFiles = Array.isArray(fileParamsWithFiles) ? fileParamsWithFiles : [];
  return { from, taskType, form: params as FlowForm, chosenFiles };
}
