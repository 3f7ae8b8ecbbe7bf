import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import type { FontInfo } from '../creation-settings/fontFiles';
import { createHighMixForm, type HighMixForm } from './highMixForm';
import { type HighMixField, listFields } from './settingsFields';

export type NormalizedHighMixConfig = {
  raw: HighMixPageConfig;
  fonts: readonly FontInfo[];
  fields: HighMixField[];
  initialState: HighMixForm;
};

/** Prepares the service's configuration of a task type for the workbench. */
export function normalizeHighMixConfig(
  raw: HighMixPageConfig,
  fallbackFonts: readonly FontInfo[] = [],
): NormalizedHighMixConfig {
  const configFonts = raw.font_list.flatMap(({ font_info }) => font_info ?? []);
  const fonts = configFonts.length > 0 ? configFonts : fallbackFonts;
  return { raw, fonts, fields: listFields(raw, fonts), initialState: createHighMixForm(raw, fonts) };
}
