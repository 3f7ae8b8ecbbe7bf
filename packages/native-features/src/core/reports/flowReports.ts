import { videoDuplicationMsgApi } from '../api/toolsApi';
import { getAppName } from '../config';

const CANCELLED = -1;
const UNKNOWN_CODE = -200;

export type StatisticsReport = {
  /** The tool's code and five digits for the step, or a fixed code of the flow. */
  code: number;
  /** The name of the flow and the step. */
  module: string;
  /** Only "error" is sent. */
  action: string;
  /** Any value that can be converted to JSON. */
  msg?: unknown;
  taskID?: string;
};

const send = async ({ module, code, taskID, msg }: StatisticsReport) =>
  videoDuplicationMsgApi({
    type: `【${getAppName()}】-${module}-${code}${taskID ? `-${taskID}` : ''}-error`,
    msg: JSON.stringify(msg || '未知错误'),
  });

/** Reports a failed media flow to the service. Does not wait for the response, and ignores errors. */
export function reportStatistics(report: StatisticsReport) {
  if (report.action === 'error') send(report).catch(() => {});
}

function normalize(error: unknown) {
  if (typeof error !== 'object' || error === null) return { code: UNKNOWN_CODE, message: String(error) };
  const { code, message }: { code?: unknown; message?: unknown } = error;
  return { code: typeof code === 'number' ? code : UNKNOWN_CODE, message: message || error };
}

type FlowStep = { code: number; module: string; taskID?: string; extraData?: Partial<StatisticsReport> };

/** Reports a failed step, unless the user cancelled it, and returns the error with a code and a message. */
export function handleFFmpegError(error: unknown, { extraData, ...step }: FlowStep) {
  const normalized = normalize(error);
  if (normalized.code !== CANCELLED) {
    reportStatistics({ ...step, action: 'error', msg: normalized.message, ...extraData });
  }
  return normalized;
}
