import type { TaskDetail } from '../core/api/taskRecords';
import { isRecord, type PlainRecord } from '../core/utils/records';
import { read, text } from '../core/utils/schema';
import { getAiStoryInputContent, safeParseTaskExtra } from '../creation/taskExtra';

/** A file that the user selected for a task. */
export type InputFile = { uri: string; localUri?: string; coverUri?: string; kind: 'image' | 'video' | 'audio' };
export type InputEntry = { label: string; text: string } | { label?: string; files: InputFile[] };

/** Keys of `extra` that are not labels. */
const HIDDEN_KEYS = ['isAiTemplate', 'original_text'];

/** Empty for records, which are options for the service. */
function toText(value: unknown): string {
  if (Array.isArray(value)) return value.map(toText).filter(Boolean).join('、');
  return isRecord(value) ? '' : String(value ?? '').trim();
}

function readFiles(value: unknown): InputFile[] {
  if (!Array.isArray(value)) return [];
  return value.filter(isRecord).flatMap((file) => {
    const localUri = read(text, file.localUri) || undefined;
    const uri = read(text, file.uri) || localUri;
    const kind = file.file_type === 'video' || file.file_type === 'audio' ? file.file_type : 'image';
    return uri ? [{ uri, localUri, coverUri: read(text, file.cover_uri) || undefined, kind }] : [];
  });
}

/** Newer tools write the labels and values of their form to `extra`. */
export function readTemplateInput(extra: PlainRecord): InputEntry[] {
  if (!extra.isAiTemplate) return [];
  return Object.entries(extra)
    .filter(([key]) => !HIDDEN_KEYS.includes(key))
    .flatMap(([label, value]): InputEntry[] => {
      if (label === 'files') {
        const files = readFiles(value);
        return files.length > 0 ? [{ files }] : [];
      }
      const text = toText(value);
      return text ? [{ label, text }] : [];
    });
}

export function readTaskInput({ task_type = 0, extra }: TaskDetail): InputEntry[] {
  const taskExtra = safeParseTaskExtra(extra);
  const story = getAiStoryInputContent(task_type, taskExtra);
  if (!story) return readTemplateInput(taskExtra);
  const texts = story.fields.map(({ label, value }) => ({ label, text: value }));
  const files = story.referenceAssets.map(({ image_url }) => ({ uri: image_url, kind: 'image' as const }));
  return files.length > 0 ? [...texts, { label: '参考图片', files }] : texts;
}

/** The first image, or the cover of a video. */
export const findInputImage = (task: TaskDetail) =>
  readTaskInput(task)
    .flatMap((entry) => ('files' in entry ? entry.files : []))
    .map(({ kind, uri, coverUri }) => (kind === 'image' ? uri : coverUri))
    .find((imageUri) => imageUri);
