import isEqual from 'fast-deep-equal';
import type { DeduplicationItem } from '../core/api/creationConfigApi';

type Items = readonly DeduplicationItem[];

/** The confirmed techniques, followed by those that the tool has offered since. */
export const mergeTechniques = (confirmed: Items, offered: Items): Items => [
  ...confirmed,
  ...offered.filter(({ name }) => !confirmed.some((item) => item.name === name)),
];

/** The value shown in the settings row. */
export const describeDeduplication = (confirmed: Items, offered: Items) =>
  confirmed.length > 0 && !isEqual(confirmed, offered) ? '自定义' : '默认设置';

/** The `deduplication_options` of a task. They include techniques that are off. */
export function toDeduplicationOptions(confirmed: Items, offered: Items) {
  const options: Record<string, boolean | number> = {};
  for (const { name, value, opacity, has_subtitle } of confirmed.length > 0 ? confirmed : offered) {
    options[name] = value;
    if (opacity !== undefined) options[`${name}_opacity`] = opacity;
    if (has_subtitle !== undefined) options[`${name}_has_subtitle`] = has_subtitle;
  }
  return options;
}
