import { apiGet } from '../core/api/call';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import {
  INVALID,
  type Infer,
  number,
  optional,
  read,
  record,
  requiredListOf,
  type Schema,
  text,
  withDefault,
} from '../core/utils/schema';

/** A banner, quick entry, card or cell. The service may leave any field out. */
const homeV2Item = record({
  name: optional(text),
  /** Image URL. */
  cover: optional(text),
  describe: optional(text),
  return_url: optional(text),
  /** 1 opens the tool `clip_type`, 2 the template `clip_type`, 3 the home tab `tab_type`, 4 the page `return_url`. */
  return_type: optional(number),
  /** −1: the entry that opens the sheet of all tools. */
  clip_type: optional(number),
  tab_type: optional(number),
  /** Image URL of a badge. Empty for none. */
  corner_icon: optional(text),
  /** Above 0: shown as an experience card. */
  promotion_type: optional(number),
});
export type HomeV2Item = Infer<typeof homeV2Item>;

const homeV2Section = record({
  name: withDefault(text, ''),
  list: requiredListOf(homeV2Item),
  /** The home tab that "全部" opens. 0: the default tab. */
  tab_id: optional(number),
});
export type HomeV2Section = Infer<typeof homeV2Section>;

const homeLists = record({
  banner: requiredListOf(homeV2Item),
  /** Quick entries. */
  jg_area: requiredListOf(homeV2Item),
  /** The sheet of all tools. */
  jg_area_inner: requiredListOf(homeV2Section),
  area_list: requiredListOf(homeV2Section),
});
export type HomeV2Data = Infer<typeof homeLists>;

/** Invalid if a list is missing, or if there is nothing to show. */
const homeV2: Schema<HomeV2Data> = (value) => {
  const home = homeLists(value);
  if (home === INVALID) return INVALID;
  const { banner, jg_area, area_list } = home;
  return [banner, jg_area, ...area_list.map(({ list }) => list)].some((items) => items.length > 0) ? home : INVALID;
};

export const HomeV2Storage = storage('homeV2', 'appData');

export const HomeV2StorageEvent = {
  setData(data: HomeV2Data) {
    HomeV2Storage.set('data', JSON.stringify(data));
    HomeV2Storage.set('lastUpdated', Date.now());
  },
  /** Undefined if no valid home is saved. */
  getData: () => read(homeV2, parseJson(HomeV2Storage.getString('data'))),
  getLastUpdated: () => HomeV2Storage.getNumber('lastUpdated') ?? 0,
  clearData() {
    HomeV2Storage.delete('data');
    HomeV2Storage.delete('lastUpdated');
  },
};

export async function fetchHomeV2Data() {
  const { data } = await apiGet('/api/system/aggregated/home', optional(homeV2));
  if (!data) throw new Error('Invalid HomeV2 response data');
  return data;
}
