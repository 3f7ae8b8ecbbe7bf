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

/** What the workbench shows and starts from, out of what the service says about a task type. */
export function normalizeHighMixConfig(
  raw: HighMixPageConfig,
  fallbackFonts: readonly FontInfo[] = [],
): NormalizedHighMixConfig {
  const ownFonts = raw.font_list.flatMap(({ font_info }) => font_info ?? []);
  const fonts = ownFonts.length > 0 ? ownFonts : fallbackFonts;
  return { raw, fonts, fields: listFields(raw, fonts), initialState: createHighMixForm(raw, fonts) };
}
