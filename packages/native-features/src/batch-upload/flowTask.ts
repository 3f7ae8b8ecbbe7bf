import type { TemplateTaskRequest } from '../core/api/templateApi';
import { type PlainRecord, parseRecord } from '../core/utils/records';
import type { TaskExtra } from '../creation/taskExtra';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';

type TemplateParameters = TemplateTaskRequest['parameters'];

/** The `params` of a hand-off. Each flow uses only some of the fields. */
type FlowForm = {
  inputParams?: TemplateParameters['input_parameters'];
  fileParams?: TemplateParameters['file_input_parameters'];
  /** Becomes the task's `extra`. For some flows it also contains their options, which are sent separately. */
  extraData?: TaskExtra;
  templateTitle?: string;
  mirrorDetailsPayload?: PlainRecord[];
  pipEnabled?: boolean;
  globalContextPrompt?: string;
  originalText?: string;
  modelOptions?: unknown;
  /** `index`: position in `mirrorDetailsPayload`. */
  localSegmentUris?: { index: number; localUri: string }[];
  localImageUris?: { field: string; localUri: string }[];
};

/** The files of one field of `fileParams`. */
type PickedFiles = { field: string; fileList?: { uri?: string; localUri?: string }[] };

const TEMPLATE_FLOWS = ['templateDetail', 'shopDetail'] as const;
const OTHER_FLOWS = ['videoGen', 'dramaShop', 'aishop', 'viralReplicate', 'shortDrama'] as const;
type TemplateFlow = (typeof TEMPLATE_FLOWS)[number];
export type OtherFlow = (typeof OTHER_FLOWS)[number];
export type Flow = TemplateFlow | OtherFlow;

export const isTemplateFlow = (flow: Flow): flow is TemplateFlow => TEMPLATE_FLOWS.some((name) => name === flow);

export type FlowTask = { from: Flow; taskType: number; form: FlowForm; pickedFiles: PickedFiles[] };

/** Null if `params` already contains the request body. */
export function readFlowTask({ params, extra }: VideoTaskHandOff): FlowTask | null {
  const { from: origin, fileParamsWithFiles } = parseRecord(extra);
  const from = [...TEMPLATE_FLOWS, ...OTHER_FLOWS].find((flow) => flow === origin);
  const taskType = Number(params.taskType) || 0;
  if (!from || taskType === 0) return null;
  const pickedFiles = Array.isArray(fileParamsWithFiles) ? fileParamsWithFiles : [];
  return { from, taskType, form: params as FlowForm, pickedFiles };
}
