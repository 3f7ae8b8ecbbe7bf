import { readFileSync } from 'node:fs';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import type { HomeTabItem } from '../../packages/native-features/src/core/api/systemApi.ts';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import { fillHomeConfig, fillHomeV2 } from '../../packages/native-features/src/home/homeDefaults.ts';
import type { HomeV2Data, HomeV2Item, HomeV2Section } from '../../packages/native-features/src/home/homeV2Data.ts';
import { type Api, type Call, getOrigin } from '../api.ts';
import { varyEmptyFields } from '../optionalFields.ts';
import { CHINESE, ENGLISH, listFonts, THAI } from '../toolOptions.ts';
import { getTemplateVideoUrl } from './feedMedia.ts';
import { getNovelToolSettings } from './novels.ts';
import { findTemplate } from './templateSamples.ts';

const APP_DEFAULTS = path.join(import.meta.dirname, '../../packages/native-features/src/home');
const RESOURCES = path.join(import.meta.dirname, '../../public/resources');

const readDefault = (file: string) => JSON.parse(readFileSync(path.join(APP_DEFAULTS, file), 'utf8'));

/** Creates a tab whose content comes from other requests. */
const createPlainTab = (tab_id: number, tab_name: string) => ({ tab_id, tab_name });

const FAVORITES = { material_type: -1, tab_name: '⭐收藏', tab_icon: '' };

/** The app has no page for the tool that its built-in configuration shows first in 出海. */
function showNarrationFirst(tab: HomeTabItem, origin: string): HomeTabItem {
  const { special_items } = tab.exclusive_tool;
  const narration = special_items?.small_rb_item_image;
  if (tab.tab_name !== '出海' || !narration) return tab;
  const big_item_image = { ...narration, tool_icon: `${origin}/resources/home/feed/voice-over-abroad.webp` };
  return { ...tab, exclusive_tool: { ...tab.exclusive_tool, special_items: { ...special_items, big_item_image } } };
}

/** Adds the service's own tabs at the end, because other pages open the built-in tabs by their index. */
function getHomeTabs(call: Call) {
  const origin = getOrigin(call.request);
  const defaults = fillHomeConfig(readDefault('homeConfigDefault.json'), origin);
  const builtIn = defaults.tab_items.map((tab) => showNarrationFirst(tab, origin));
  const tab_items = [...builtIn, createPlainTab(12, '精选'), createPlainTab(9, 'AI漫剧'), createPlainTab(10, 'AI电商')];
  const [all, ...otherTabs] = defaults.material_tabs;
  const material_tabs = [all, FAVORITES, ...otherTabs].map((tab) => ({
    ...tab,
    material_type: String(tab?.material_type),
  }));
  return varyEmptyFields({
    ...defaults,
    tab_items,
    material_tabs,
    default_tab_index: String(tab_items.findIndex(({ tab_name }) => tab_name === '推剧')),
  });
}

/** Finds the template whose tile shows the video. */
function findTileTemplate(video: string) {
  const { tab_items } = fillHomeConfig(readDefault('homeConfigDefault.json'), '');
  const tiles = tab_items.flatMap(({ exclusive_tool }) => exclusive_tool.common_tool_items);
  return findTemplate(Number(tiles.find(({ template_video_url }) => template_video_url?.endsWith(video))?.clip_type));
}

const LIMITS = {
  max_video_duration: '60',
  video_max_size: String(2 * 1024 * 1024),
  dubbing_char_limit: '3000',
  text_char_limit: '3000',
};

const listFontsByLanguage = (call: Call) =>
  [CHINESE, ENGLISH, THAI].map((lang_info) => ({ lang_info, font_info: listFonts(call) }));

/** Tools that are missing in the app's built-in home. They come first in their section. */
const NEW_TOOLS: { [section: string]: HomeV2Item[] | undefined } = {
  AI精选: [{ name: 'AI故事', clip_type: TASK_TYPES.AI_STORY_WEDDING, cover: 'story' }],
  AI推文: [{ name: 'AI漫画', clip_type: TASK_TYPES.AI_COMIC, cover: 'comic' }],
};
const PROMOTED = ['AI故事', '口播数字人', 'AI漫剧'];

const promote = (item: HomeV2Item) => (PROMOTED.includes(item.name ?? '') ? { ...item, promotion_type: 1 } : item);
const updateSections = (sections: HomeV2Section[]) =>
  sections.map((section) => ({
    ...section,
    list: [...(NEW_TOOLS[section.name] ?? []), ...section.list].map(promote),
  }));

/** Returns the app's built-in home with new and promoted tools. */
function getAggregatedHome(call: Call) {
  const { jg_area_inner, area_list, ...defaults }: HomeV2Data = readDefault('homeV2Default.json');
  const home = fillHomeV2(
    { ...defaults, jg_area_inner: updateSections(jg_area_inner), area_list: updateSections(area_list) },
    getOrigin(call.request),
  );
  return varyEmptyFields(home, 0, ['', 0]);
}

/**
 * The configuration and images of the home. /desk/home?version=TEST_A switches to the tabbed home, any other version to
 * the aggregated one.
 */
export async function registerHome(app: FastifyInstance, api: Api) {
  let homepage_version = 'TEST_B';
  app.get<{ Querystring: { version?: string } }>('/desk/home', async ({ query }) => {
    homepage_version = query.version ?? homepage_version;
    return { homepage_version };
  });

  api.get('/api/system/init', (call) => ({
    homepage_version,
    ...getHomeTabs(call),
    ...LIMITS,
    ...getNovelToolSettings(call),
    audio_input_lang: [CHINESE, ENGLISH],
    subtitle_output_lang: [ENGLISH, THAI],
    font_list: listFontsByLanguage(call),
  }));
  api.get('/api/system/aggregated/home', getAggregatedHome);

  await app.register(async (cdn) => {
    await cdn.register(fastifyStatic, { root: RESOURCES, serve: false, maxAge: '1h' });
    for (const folder of ['banner', 'home', 'icon']) {
      // Like the real CDN, returns WebP images even for URLs that end in ".png".
      cdn.get<{ Params: { '*': string } }>(`/resources/${folder}/*`, (request, reply) =>
        reply.sendFile(`${folder}/${request.params['*'].replace(/\.png$/, '.webp')}`),
      );
    }
    cdn.get<{ Params: { '*': string } }>('/resources/templete/*', (request, reply) => {
      const template = findTileTemplate(request.params['*']);
      return template ? reply.redirect(getTemplateVideoUrl({ request }, template.picture)) : reply.callNotFound();
    });
  });
}
