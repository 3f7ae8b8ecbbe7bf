import isEqual from 'fast-deep-equal';
import type { DeduplicationItem } from '../core/api/creationConfigApi';

type Items = readonly DeduplicationItem[];

/** What the user has set in the packaging sheet, by the names of the techniques. */
type PackagingDraft = {
  switches: Record<string, boolean>;
  opacities: Record<string, number>;
  subtitles: Record<string, boolean>;
};

const toSwitches = (items: Items) => Object.fromEntries(items.map(({ name, value }) => [name, value]));
const isEmpty = (record: object) => Object.keys(record).length === 0;

/** The details of techniques that are off start again from the tool's own. */
export function toPackagingDraft(items: Items): PackagingDraft {
  const draft: PackagingDraft = { switches: toSwitches(items), opacities: {}, subtitles: {} };
  for (const { name, value, opacity, has_subtitle } of items) {
    if (value && opacity !== undefined) draft.opacities[name] = opacity;
    if (value && has_subtitle !== undefined) draft.subtitles[name] = has_subtitle;
  }
  return draft;
}

/** A technique that is turned on starts with the tool's own details, whatever was set before. */
export function turnTechnique(
  { switches, opacities, subtitles }: PackagingDraft,
  { name, opacity, has_subtitle }: DeduplicationItem,
  isOn: boolean,
): PackagingDraft {
  return {
    switches: { ...switches, [name]: isOn },
    opacities: isOn && opacity !== undefined ? { ...opacities, [name]: opacity } : opacities,
    subtitles: isOn && has_subtitle !== undefined ? { ...subtitles, [name]: has_subtitle } : subtitles,
  };
}

/** The list for the page, or null when there is nothing new in it. */
export function toConfirmedItems(
  { switches, opacities, subtitles }: PackagingDraft,
  offered: Items,
  confirmed: Items,
): DeduplicationItem[] | null {
  if (isEmpty(opacities) && isEmpty(subtitles) && isEqual(switches, toSwitches(confirmed))) return null;
  return Object.entries(switches).map(([name, value]) => {
    const own = offered.find((item) => item.name === name);
    const opacity = opacities[name] ?? own?.opacity;
    const has_subtitle = subtitles[name] ?? own?.has_subtitle;
    return {
      name,
      value,
      ...(opacity === undefined ? {} : { opacity }),
      ...(has_subtitle === undefined ? {} : { has_subtitle }),
    };
  });
}

/** What a page's settings row says of the choice. */
export const describeDeduplication = (confirmed: Items, offered: Items) =>
  confirmed.length > 0 && !isEqual(confirmed, offered) ? '自定义' : '默认设置';

/** The `deduplication_options` of a task: techniques that are off are sent too. */
export function toDeduplicationOptions(confirmed: Items, offered: Items) {
  const options: Record<string, boolean | number> = {};
  for (const { name, value, opacity, has_subtitle } of confirmed.length > 0 ? confirmed : offered) {
    options[name] = value;
    if (opacity !== undefined) options[`${name}_opacity`] = opacity;
    if (has_subtitle !== undefined) options[`${name}_has_subtitle`] = has_subtitle;
  }
  return options;
}
