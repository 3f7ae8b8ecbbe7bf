import type { MediaLimitConfig, MediaLimitRule } from '../core/api/taskApi';
import { isWebUrl } from '../core/utils/urls';
import type { CreativeAttachment } from '../creative-description/attachments';
import { isAudioExtensionAllowed } from '../media/audioExtension';
import { MEDIA_KIND_NAMES } from '../media/mediaKinds';

/** `bytes` is undefined if the file size is unknown. */
export type SizedAttachment = CreativeAttachment & { bytes?: number };

/** Unknown values exceed no limit. A limit of 0 is no limit. */
const isOver = (value = 0, limit = 0) => limit > 0 && value > limit;
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/** Returns the short side of "720p" or "4K" in pixels, and 0 for an unknown label. */
const toPixels = (label: string) => (/^\s*4k\s*$/i.test(label) ? 2160 : Number.parseInt(label, 10) || 0);

function isRejected(file: SizedAttachment, rule: MediaLimitRule) {
  const { file_type, filename, uri, duration, width, height, bytes } = file;
  const { format = [], resolution = [], min_duration = 0, max_duration = 0, max_total_duration = 0 } = rule;
  const formats = format.map((name) => `.${name.trim().replace(/^\./, '')}`);
  const hasDurationLimit = Math.max(min_duration, max_duration, max_total_duration) > 0;
  // The service has accepted uploaded files before, and their size and duration are unknown here.
  if (isWebUrl(uri)) return false;
  return (
    (file_type !== 'image' && !isAudioExtensionAllowed(filename, uri, formats)) ||
    (hasDurationLimit && duration <= 0) ||
    duration < min_duration ||
    isOver(duration, max_duration) ||
    isOver(bytes, rule.max_size) ||
    isOver(Math.min(width, height), Math.max(0, ...resolution.map(toPixels)))
  );
}

function findRejected(files: readonly SizedAttachment[], rule: MediaLimitRule) {
  const isTooMuch =
    isOver(files.length, rule.max_count) ||
    isOver(sum(files.map(({ bytes = 0 }) => bytes)), rule.max_total_size) ||
    isOver(sum(files.map(({ duration }) => duration)), rule.max_total_duration);
  return isTooMuch ? files : files.filter((file) => isRejected(file, rule));
}

/** Returns the first limit that the attachments exceed, with the ids of the files. Undefined if all are valid. */
export function findBrokenLimit(limits: MediaLimitConfig | undefined, attachments: readonly SizedAttachment[]) {
  for (const kind of ['image', 'audio', 'video'] as const) {
    const rule = limits?.[kind];
    const files = attachments.filter(({ file_type }) => file_type === kind);
    if (!rule || files.length === 0) continue;
    const isCountWrong = files.length < (rule.min_count ?? 0) || isOver(files.length, rule.max_count);
    const rejected = findRejected(files, rule);
    if (isCountWrong || rejected.length > 0) {
      const reason = `${MEDIA_KIND_NAMES[kind]}${isCountWrong ? '数量' : '素材'}不符合要求`;
      return { reason: rule.tip || reason, ids: rejected.map(({ id }) => id) };
    }
  }
  return undefined;
}
