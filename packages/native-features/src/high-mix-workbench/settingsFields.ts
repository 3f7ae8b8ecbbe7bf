import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import type { FontInfo } from '../creation-settings/fontFiles';
import { findLanguage, type HighMixForm } from './highMixForm';

/** A setting that the service lists for a task type. */
export type HighMixField = {
  name: string;
  label: string;
  configFields: string[];
  hasOptions: boolean;
};

type FieldRules = {
  hasOptions: (config: HighMixPageConfig, fonts: readonly FontInfo[]) => boolean;
  /** The current value for the user. Empty: nothing is selected. */
  getValue?: (form: HighMixForm, config: HighMixPageConfig) => string | undefined;
};

const isFilled = (list?: readonly unknown[]) => list !== undefined && list.length > 0;

const RULES: { [kind: string]: FieldRules | undefined } = {
  smart_narration: {
    hasOptions: ({ smart_narration }) => isFilled(smart_narration?.options),
    getValue: ({ smartNarration }, { smart_narration }) =>
      smart_narration?.options.find(({ value }) => value === smartNarration)?.name,
  },
  editing_technique_list: { hasOptions: ({ editing_technique_list }) => isFilled(editing_technique_list) },
  background_music_list: {
    hasOptions: ({ background_music_list }) => isFilled(background_music_list),
    getValue: ({ music, musicEnabled }) => (musicEnabled ? music?.music_name : '关闭'),
  },
  video_options: {
    hasOptions: ({ resolution_list, count_list, duration }) =>
      isFilled(resolution_list) || isFilled(count_list) || Boolean(duration?.name),
    getValue: ({ resolution, count }, { duration }) =>
      [resolution ? `${resolution}P` : '', duration?.name, `${count}条`].filter(Boolean).join('·'),
  },
  voice_list: {
    hasOptions: ({ voice_list }) => voice_list?.some(({ list }) => isFilled(list)) ?? false,
    getValue: ({ voice }) => voice?.voice_name,
  },
  deduplication: { hasOptions: ({ deduplication }) => isFilled(deduplication) },
  title: {
    hasOptions: ({ title }) => Boolean(title?.name),
    getValue: ({ title }, config) => title || config.title?.placeholder || '请输入',
  },
  declaration_list: {
    hasOptions: ({ declaration_list }) => isFilled(declaration_list),
    getValue: ({ declaration }, { declaration_list }) => declaration || declaration_list[0],
  },
  subtitle_list: {
    hasOptions: ({ subtitle_list }) => isFilled(subtitle_list),
    getValue: ({ subtitle }, { subtitle_list }) => findLanguage(subtitle_list, subtitle)?.name || '暂不添加',
  },
  language_list: {
    hasOptions: ({ language_list }) => isFilled(language_list),
    getValue: ({ language }, { language_list }) => findLanguage(language_list, language)?.name,
  },
  font_list: {
    hasOptions: (_config, fonts) => isFilled(fonts),
    getValue: ({ font }) => font?.font_label || font?.font_family || '请选择字体',
  },
};

/** The field's name, except for the narration, whose fields have various names. */
export const getFieldKind = ({ name, configFields }: Pick<HighMixField, 'name' | 'configFields'>) =>
  configFields.includes('smart_narration') ? 'smart_narration' : name;

/** Not a setting of the workbench, as the videos keep the ratio of their episodes. */
const RATIO = 'ratio_list';

export const listFields = (config: HighMixPageConfig, fonts: readonly FontInfo[]): HighMixField[] =>
  config.field_list.map(({ name, label, config_fields }) => {
    const configFields = config_fields.filter((field) => field !== RATIO);
    const rules = RULES[getFieldKind({ name, configFields })];
    return { name, label, configFields, hasOptions: rules?.hasOptions(config, fonts) ?? false };
  });

/** The text on the field's card. */
export function describeField(field: HighMixField, form: HighMixForm, config: HighMixPageConfig) {
  if (!field.hasOptions) return '暂无配置';
  return RULES[getFieldKind(field)]?.getValue?.(form, config) || '请选择';
}
