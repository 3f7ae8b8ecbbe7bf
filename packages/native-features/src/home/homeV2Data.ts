import { apiGet } from '../core/api/call';
import { CDN } from '../core/cdn';
import { storage } from '../core/keyValueStores';
import { isRecord, parseRecord } from '../core/records';
import { fillHomeV2 } from './homeDefaults';
import defaults from './homeV2Default.json';

/** A banner, quick entry, card or cell. The service may leave any field out. */
export type HomeV2Item = {
  name?: string;
  /** Address of the picture. */
  cover?: string;
  icon?: string;
  describe?: string;
  return_url?: string;
  /** 1 opens the tool `clip_type`, 2 the template `clip_type`, 3 the home tab `tab_type`, 4 the page `return_url`. */
  return_type?: number;
  remark?: string;
  /** −1: the entry that opens the sheet of all tools. */
  clip_type?: number;
  tab_type?: number;
  /** Address of a badge; empty for none. */
  corner_icon?: string;
  /** Above 0: drawn as an experience card. */
  promotion_type?: number;
};

export type HomeV2Section = {
  name: string;
  list: HomeV2Item[];
  /** The home tab behind "全部"; 0 for none in particular. */
  tab_id?: number;
};

/** What the aggregated home shows, as the service puts it together. */
export type HomeV2Data = {
  banner: HomeV2Item[];
  /** Quick entries. */
  jg_area: HomeV2Item[];
  /** The sheet of all tools. */
  jg_area_inner: HomeV2Section[];
  area_list: HomeV2Section[];
};

export const HOME_V2_DEFAULT_DATA = fillHomeV2(defaults, CDN);

export const isHomeV2Data = (value: unknown): value is HomeV2Data =>
  isRecord(value) &&
  [value.banner, value.jg_area, value.jg_area_inner, value.area_list].every((list) => Array.isArray(list));

export function parseHomeV2Cache(text: string | undefined) {
  const record = parseRecord(text);
  return isHomeV2Data(record) ? record : null;
}

export const HomeV2Storage = storage('homeV2');

export const HomeV2StorageEvent = {
  setData(data: HomeV2Data) {
    HomeV2Storage.set('data', JSON.stringify(data));
    HomeV2Storage.set('lastUpdated', Date.now());
  },
  getData: () => parseHomeV2Cache(HomeV2Storage.getString('data')),
  getLastUpdated: () => HomeV2Storage.getNumber('lastUpdated') ?? 0,
  clearData() {
    HomeV2Storage.delete('data');
    HomeV2Storage.delete('lastUpdated');
  },
};

export async function fetchHomeV2Data() {
  const { data } = await apiGet<unknown>('/api/system/aggregated/home');
  if (!isHomeV2Data(data)) throw new Error('Invalid HomeV2 response data');
  return data;
}
