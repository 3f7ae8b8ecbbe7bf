import type { Mention } from './editorCall';

/** A file as a text names it. */
type NamedFile = { id: string; name: string };

/** Where a text names files. Longer names come first: "图片10" does not name the first picture. */
export function findMentions(text: string, files: readonly NamedFile[]) {
  const names = [...files].sort((one, other) => other.name.length - one.name.length);
  const mentions: Mention[] = [];
  for (let start = 0; start < text.length; ) {
    const found = names.find(({ name }) => text.startsWith(name, start));
    const end = start + (found?.name.length ?? 1);
    if (found) mentions.push({ start, end, assetId: found.id });
    start = end;
  }
  return mentions;
}
