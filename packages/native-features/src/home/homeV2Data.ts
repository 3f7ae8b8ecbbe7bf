import { apiGet } from '../core/api/call';
import { storage } from '../core/kept/keyValueStores';
import { entriesOf, maybe, number, or, type Read, read, record, type Shape, text, UNUSABLE } from '../core/values/read';
import { parseJson } from '../core/values/records';

/** A banner, quick entry, card or cell. The service may leave any field out. */
const homeV2Item = record({
  name: maybe(text),
  /** Address of the picture. */
  cover: maybe(text),
  describe: maybe(text),
  return_url: maybe(text),
  /** 1 opens the tool `clip_type`, 2 the template `clip_type`, 3 the home tab `tab_type`, 4 the page `return_url`. */
  return_type: maybe(number),
  /** −1: the entry that opens the sheet of all tools. */
  clip_type: maybe(number),
  tab_type: maybe(number),
  /** The kind of drama that 短剧 begins with: 1 drawn, 2 with real people. */
  story_style: maybe(number),
  /** Address of a badge; empty for none. */
  corner_icon: maybe(text),
  /** Above 0: drawn as an experience card. */
  promotion_type: maybe(number),
});
export type HomeV2Item = Read<typeof homeV2Item>;

const homeV2Section = record({
  name: or(text, ''),
  list: entriesOf(homeV2Item),
  /** The home tab behind "全部"; 0 for none in particular. */
  tab_id: maybe(number),
});
export type HomeV2Section = Read<typeof homeV2Section>;

/** What the aggregated home shows, as the service puts it together. */
const lists = record({
  banner: entriesOf(homeV2Item),
  /** Quick entries. */
  jg_area: entriesOf(homeV2Item),
  /** The sheet of all tools. */
  jg_area_inner: entriesOf(homeV2Section),
  area_list: entriesOf(homeV2Section),
});
export type HomeV2Data = Read<typeof lists>;

/** Without one of the lists it is no home, and neither with nothing in any of them. */
const homeV2: Shape<HomeV2Data> = (value) => {
  const home = lists(value);
  if (home === UNUSABLE) return UNUSABLE;
  const { banner, jg_area, area_list } = home;
  return [banner, jg_area, ...area_list.map(({ list }) => list)].some((items) => items.length > 0) ? home : UNUSABLE;
};

export const HomeV2Storage = storage('homeV2', 'appThings');

export const HomeV2StorageEvent = {
  setData(data: HomeV2Data) {
    HomeV2Storage.set('data', JSON.stringify(data));
    HomeV2Storage.set('lastUpdated', Date.now());
  },
  /** Undefined when there is none that can be used. */
  getData: () => read(homeV2, parseJson(HomeV2Storage.getString('data'))),
  getLastUpdated: () => HomeV2Storage.getNumber('lastUpdated') ?? 0,
  clearData() {
    HomeV2Storage.delete('data');
    HomeV2Storage.delete('lastUpdated');
  },
};

export async function fetchHomeV2Data() {
  const { data } = await apiGet('/api/system/aggregated/home', maybe(homeV2));
  if (!data) throw new Error('Invalid HomeV2 response data');
  return data;
}
