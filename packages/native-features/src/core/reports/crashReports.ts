import { crashReports as client } from 'platform/src/crashReports/crashReports';
import type { CrashLevel } from 'platform/src/crashReports/crashReports.types';
import { getTool } from '../tools';

type Data = Record<string, unknown>;

const CANCELLED_MESSAGE = /cancelled|canceled|取消|error 5(?!\d)/;

let isEnabled = false;
let appId = '';

/** Does nothing while reports are disabled. An error in a report must not break the reported flow. */
function reportSafely(report: () => void) {
  if (!isEnabled) return;
  try {
    report();
  } catch {
    // An error of the reporter can't be reported.
  }
}

export function initCrashReport(options: { enabled: boolean; appId: string }) {
  ({ enabled: isEnabled, appId } = options);
  reportSafely(() => client.setTag('app', appId));
}

const getField = (value: unknown, name: string): unknown =>
  typeof value === 'object' && value !== null && name in value ? (value as Data)[name] : undefined;

const getErrorMessage = (error: unknown) => String(getField(error, 'message') ?? error);

function getErrorCode(error: unknown) {
  const code = getField(error, 'code');
  return typeof code === 'number' ? code : undefined;
}

/** The user has cancelled the action, which is not a failure. */
export const isCancelledError = (error: unknown) =>
  getErrorCode(error) === -1 ||
  getField(error, 'type') === 'CANCELLED' ||
  CANCELLED_MESSAGE.test(getErrorMessage(error).toLowerCase());

export const maskPhone = (phone = '') => (phone.length < 7 ? phone : `${phone.slice(0, 3)}****${phone.slice(-4)}`);

/** The high-mix tools are the only ones whose steps are all reported. */
export const isHighMixClipType = (taskType: unknown) =>
  typeof taskType === 'number' && getTool(taskType)?.isFullyReported === true;

type ReportedUser = { passid?: number; uid?: string; nickname?: string; phone?: string; is_tourist?: unknown };

export const setHighMixUser = ({ passid, uid, nickname, phone, is_tourist }: ReportedUser) =>
  reportSafely(() => {
    if (passid && passid > 0) {
      client.setUser({ id: String(passid), username: nickname || uid });
      client.setTag('passid', String(passid));
    }
    if (uid) client.setTag('uid', uid);
    if (is_tourist !== undefined) client.setTag('is_tourist', String(is_tourist));
    client.setContext('user', { phone: maskPhone(phone), is_tourist });
  });

/** Call it after a logout, so that later reports don't contain the user. */
export const clearHighMixUser = () =>
  reportSafely(() => {
    client.setUser(null);
    for (const name of ['passid', 'uid', 'is_tourist']) client.setTag(name, '');
    client.setContext('user', {});
  });

export type CrashRuntimeContext = {
  brand: string;
  model: string;
  osVersion: string;
  osName: string;
  packageName: string;
  os: string;
  appVer: string;
  updateHash: string;
  channel: string;
  uuid: string;
};

export const setRuntimeContext = ({ appVer, updateHash, channel, uuid, ...device }: CrashRuntimeContext) =>
  reportSafely(() => {
    client.setContext('device', device);
    const tags = { app_ver: appVer, update_hash: updateHash, channel, uuid };
    for (const [name, value] of Object.entries(tags)) if (value) client.setTag(name, value);
  });

type LogOptions = { level?: CrashLevel; tags?: Record<string, string>; extra?: Data };

export const crashReportLog = (message: string, { level = 'info', tags, extra }: LogOptions = {}) =>
  reportSafely(() =>
    client.captureMessage(extra?.step ? `[${message}] ${extra.step}` : message, {
      level,
      tags: { app: appId, ...tags },
      extra: { appId, ...extra },
    }),
  );

const getClipTypeTag = (data: Data = {}): Record<string, string> =>
  data.taskType === undefined ? {} : { clip_type: String(data.taskType) };

const setTags = (tags: Record<string, string>) => {
  for (const [name, value] of Object.entries(tags)) client.setTag(name, value);
};

const getStepName = (step: string, phase: string) => (phase ? `${step}_${phase}` : step);

export const flowBreadcrumb = (step: string, phase: string, data?: Data) =>
  reportSafely(() => {
    setTags(getClipTypeTag(data));
    client.addBreadcrumb({
      category: 'high_mix',
      message: getStepName(step, phase),
      level: phase === 'error' ? 'error' : 'info',
      data: { step, phase, appId, ...data },
    });
  });

export const flowMilestone = (step: string, data?: Data) => flowBreadcrumb(step, 'success', data);

const toException = (error: unknown, prefix: string) =>
  error instanceof Error ? error : new Error(`${prefix}: ${getErrorMessage(error)}`);

export const flowError = (step: string, error: unknown, data?: Data) =>
  reportSafely(() => {
    const text = getErrorMessage(error);
    if (isCancelledError(error)) {
      flowBreadcrumb(step, 'error', { ...data, cancelled: true, error: text });
      return;
    }
    const errorCode = getErrorCode(error);
    const tags = { high_mix_step: step, flow: 'high_mix', ...getClipTypeTag(data) };
    setTags(tags);
    flowBreadcrumb(step, 'error', { ...data, error: text, errorCode });
    client.captureException(toException(error, `[high_mix] ${getStepName(step, 'error')}`), {
      tags,
      extra: { appId, step, ...data, errorCode },
    });
  });

type WebViewEvent = Data & { eventType: string };

export const webViewBreadcrumb = (event: WebViewEvent) =>
  reportSafely(() =>
    client.addBreadcrumb({
      category: 'webview',
      message: `webview_${event.eventType}`,
      level: event.eventType === 'timeout' ? 'warning' : 'error',
      data: { appId, ...event },
    }),
  );

export const webViewError = (error: unknown, event: WebViewEvent) =>
  reportSafely(() => {
    const tags = { flow: 'webview', webview_phase: event.eventType };
    const errorCode = getErrorCode(error);
    setTags(tags);
    webViewBreadcrumb({ ...event, error: getErrorMessage(error), errorCode });
    client.captureException(toException(error, `[webview] ${event.eventType}`), {
      tags,
      extra: { appId, ...event, errorCode },
    });
  });
