import { router } from 'expo-router';
import { findTemplate } from '@/service/endpoints/templateSamples.ts';
import { useTouristModeStore } from '../account/touristMode';
import { TASK_TYPES } from '../core/tools';
import { navigateFromHomeV2Item } from './aggregated/navigateFromHomeV2Item';
import { openTemplateTool } from './feeds/openTemplateTool';
import homeConfig from './homeConfigDefault.json';
import { fillHomeConfig } from './homeDefaults';
import homeV2 from './homeV2Default.json';
import { navigateToToolDirect } from './toolNavigation';

jest.mock('../core/toast');
// The statistics would be sent after the end of the test.
jest.useFakeTimers();
const push = jest.spyOn(router, 'push').mockImplementation(() => {});

type Tile = { name: string; press: () => void };

function listTiles(): Tile[] {
  const { tab_items, common_tools } = fillHomeConfig(homeConfig, 'https://cdn.test');
  const [fans, ...others] = tab_items.map(({ exclusive_tool }) => exclusive_tool);
  const tools = others.flatMap(({ special_items, common_tool_items }) => [
    ...Object.values(special_items ?? {}),
    ...common_tool_items,
  ]);
  const cards = [homeV2.jg_area, ...[...homeV2.jg_area_inner, ...homeV2.area_list].map(({ list }) => list)].flat();
  return [
    ...(fans?.common_tool_items ?? []).map((tool) => ({ name: tool.tool_name, press: () => openTemplateTool(tool) })),
    ...[...tools, ...common_tools]
      // The service replaces this tool by another one.
      .filter(({ clip_type }) => clip_type !== TASK_TYPES.OVERSEAS_ORIGINAL_NARRATION)
      .map(({ tool_name: name, clip_type }) => ({ name, press: () => navigateToToolDirect(clip_type, name) })),
    ...cards
      // This card opens the sheet of all tools.
      .filter(({ name }) => name !== '全部')
      .map((card) => ({ name: card.name, press: () => navigateFromHomeV2Item(card) })),
  ];
}

function opensPage({ press }: Tile) {
  push.mockClear();
  press();
  const [target] = push.mock.lastCall ?? [];
  if (typeof target !== 'object') return false;
  const { templateId } = (target.params ?? {}) as { templateId?: number };
  return templateId === undefined || findTemplate(templateId) !== undefined;
}

it('every tile of the built-in homes opens an existing page or template', () => {
  useTouristModeStore.setState({ tourist_mode: true });
  const tiles = listTiles();
  expect(tiles.length).toBeGreaterThan(100);
  expect(tiles.filter((tile) => !opensPage(tile)).map(({ name }) => name)).toEqual([]);
});
