import type { PagePath } from 'native-features/src/core/navigation/pageRegistry';
import type { BangEvent } from 'native-features/src/core/reports/bang';
import { TASK_TYPES, type TaskType, TOOLS } from 'native-features/src/core/tools';
import { isRecord, parseJson } from 'native-features/src/core/utils/records';
import { buildInfo } from 'platform/src/device/buildInfo';

export type RouteParams = Record<string, string>;
export type ReactivationReport = BangEvent;

type InvalidReason =
  | 'invalid_url'
  | 'invalid_entry'
  | 'invalid_deeplink_from'
  | 'invalid_params'
  | 'invalid_template_params'
  | 'invalid_template_id'
  | 'invalid_category_params'
  | 'invalid_category'
  | 'invalid_short_drama_params'
  | 'unsupported_route'
  | 'unexpected_route_params'
  | 'mismatched_clip_type';

export type ValidReactivation = {
  kind: 'valid';
  pathname: string;
  params: RouteParams;
  report: ReactivationReport;
};
export type ReactivationResolution =
  ValidReactivation | { kind: 'invalid'; reason: InvalidReason } | { kind: 'not-reactivation' };

const TEMPLATE_ROUTE: PagePath = '/(videoClip)/template-detail';
export const CATEGORY_ROUTE: PagePath = '/(videoClip)/category';
const SHORT_DRAMA_ROUTE: PagePath = '/(shop)/ai-short-drama';
const AI_ANIME_ROUTE: PagePath = '/(novel)/aiAnime';

type ReactivationRoute = { pageName: string; functionId?: string; canHaveClipType?: boolean };
type ReactivationEntry = [PagePath | '', ReactivationRoute];

const createToolRoute = (taskType: TaskType, pageName: string, canHaveClipType = false): ReactivationEntry => [
  TOOLS[taskType].page ?? '',
  { pageName, functionId: String(taskType), canHaveClipType },
];

/** The pages that campaigns may open, besides templates and the categories of the home. */
const reactivationRoutes = new Map<string, ReactivationRoute>([
  ['/', { pageName: 'home' }],
  ['/(tabs)/template', { pageName: 'aiTemplatePage' }],
  createToolRoute(TASK_TYPES.HIGH_MIX, 'dramaPage'),
  createToolRoute(TASK_TYPES.ORIGINAL_NARRATION, 'dramaPage'),
  createToolRoute(TASK_TYPES.NARRATION, 'dramaPage'),
  createToolRoute(TASK_TYPES.NOVEL_ADAPTATION, 'mangai', true),
  createToolRoute(TASK_TYPES.AI_SHORT_DRAMA, 'dramaPage', true),
  createToolRoute(TASK_TYPES.DRAMA_SHOP, 'dianShang', true),
  createToolRoute(TASK_TYPES.AI_SHOP, 'dianShang', true),
  createToolRoute(TASK_TYPES.HOT_VIDEO_REPLICATE, 'dianShang', true),
] satisfies ReactivationEntry[]);

const reactivationCategoryTabs = new Map([
  ['2', { pageName: 'dramaPage', column2: 'tuiju' }],
  ['9', { pageName: 'mangai', column2: 'mangai' }],
  ['10', { pageName: 'dianShang', column2: 'dianShang' }],
]);

const reject = (reason: InvalidReason): ReactivationResolution => ({ kind: 'invalid', reason });

const createReport = (pageName: string, column1: string, column2?: string): ReactivationReport => ({
  actionID: 'show',
  type: 'lahuo',
  pageName,
  column1,
  ...(column2 && { column2 }),
});

export const parseUrl = (text: string) => (URL.canParse(text) ? new URL(text) : null);

/** Some senders escape the quotes of their JSON twice, so it is also parsed without backslashes. */
export const parseJsonRecord = (text: string) =>
  [text, text.replaceAll('\\', '')].map(parseJson).find(isRecord) ?? null;

const FORBIDDEN_NAMES = ['__proto__', 'prototype', 'constructor'];
const isPlainValue = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value);

/** Null if the text isn't a record of plain values. */
function parseRouteParams(text: string | null): RouteParams | null {
  if (!text) return {};
  const record = parseJsonRecord(text);
  if (!record) return null;
  const entries = Object.entries(record);
  if (entries.some(([name, value]) => FORBIDDEN_NAMES.includes(name) || (value !== null && !isPlainValue(value))))
    return null;
  return Object.fromEntries(
    entries.filter(([, value]) => value !== null).map(([name, value]) => [name, String(value)]),
  );
}

const hasOnly = (params: RouteParams, ...names: string[]) => Object.keys(params).every((name) => names.includes(name));

function resolveTemplate(params: RouteParams, source: string): ReactivationResolution {
  if (!hasOnly(params, 'templateId', 'templateTitle')) return reject('invalid_template_params');
  const { templateId = '' } = params;
  if (!/^\d+$/.test(templateId)) return reject('invalid_template_id');
  const report = createReport('aiTemplateDesc', source, templateId);
  return { kind: 'valid', pathname: TEMPLATE_ROUTE, params, report };
}

function resolveCategory(params: RouteParams, source: string): ReactivationResolution {
  if (!hasOnly(params, 'tabId')) return reject('invalid_category_params');
  const tab = reactivationCategoryTabs.get(params.tabId ?? '');
  if (!tab) return reject('invalid_category');
  const report = createReport(tab.pageName, source, tab.column2);
  return { kind: 'valid', pathname: CATEGORY_ROUTE, params, report };
}

const SHORT_DRAMA = String(TASK_TYPES.AI_SHORT_DRAMA);

/** Short dramas with a style are reported as comics. */
function resolveStyledShortDrama(params: RouteParams, source: string): ReactivationResolution {
  const { clipType = SHORT_DRAMA, storyStyle = '' } = params;
  if (!hasOnly(params, 'clipType', 'storyStyle') || !['1', '2'].includes(storyStyle) || clipType !== SHORT_DRAMA)
    return reject('invalid_short_drama_params');
  const report = createReport('mangai', source, SHORT_DRAMA);
  return { kind: 'valid', pathname: SHORT_DRAMA_ROUTE, params: { ...params, clipType }, report };
}

function resolveRoute(pathname: string, params: RouteParams, source: string): ReactivationResolution {
  if (pathname === TEMPLATE_ROUTE) return resolveTemplate(params, source);
  if (pathname === CATEGORY_ROUTE) return resolveCategory(params, source);
  if (pathname === SHORT_DRAMA_ROUTE && 'storyStyle' in params) return resolveStyledShortDrama(params, source);

  const route = reactivationRoutes.get(pathname);
  if (!route) return reject('unsupported_route');
  const { pageName, functionId, canHaveClipType } = route;
  if (!hasOnly(params, ...(canHaveClipType ? ['clipType'] : []))) return reject('unexpected_route_params');
  if ('clipType' in params && params.clipType !== functionId) return reject('mismatched_clip_type');
  return {
    kind: 'valid',
    pathname,
    params: pathname === AI_ANIME_ROUTE ? { clipType: String(TASK_TYPES.NOVEL_ADAPTATION) } : params,
    report: createReport(pageName, source, functionId),
  };
}

const isAppUrl = ({ protocol, hostname, port, username, password, pathname }: URL) =>
  protocol === 'nemb:' &&
  hostname === buildInfo.applicationId &&
  !port &&
  !username &&
  !password &&
  ['', '/'].includes(pathname);

/**
 * Resolves links of campaigns that bring users back, like
 * nemb://com.quillmere.nemb?deeplink_from=sms&path=/(shop)/ai-shop&params={"clipType":"225"}.
 * Anyone can create such a link, so it only opens the pages that are listed here.
 */
export function resolveReactivationDeepLink(text: string): ReactivationResolution {
  const url = parseUrl(text);
  if (!url) return /[?&]deeplink_from=/.test(text) ? reject('invalid_url') : { kind: 'not-reactivation' };

  const source = url.searchParams.get('deeplink_from');
  if (source === null) return { kind: 'not-reactivation' };
  if (!isAppUrl(url)) return reject('invalid_entry');
  if (!source || source !== source.trim()) return reject('invalid_deeplink_from');
  const params = parseRouteParams(url.searchParams.get('params'));
  if (!params) return reject('invalid_params');

  const path = url.searchParams.get('path')?.trim() ?? '';
  return resolveRoute(path.startsWith('/') ? path : `/${path}`, params, source);
}
