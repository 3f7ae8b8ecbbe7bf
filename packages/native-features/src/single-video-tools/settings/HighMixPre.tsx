import { TASK_TYPES } from '../../core/tools';
import { FontRow } from '../../creation-settings/ChoiceRows';
import { MusicRow, StatementRow } from '../../creation-settings/ToolRows';
import { LanguageRows } from '../LanguageRows';
import { EpisodeSettingsPage, type EpisodeTool } from './EpisodeSettingsPage';
import { CropRow, NarrationRow, PackagingRow, QualityRow, StyleRow, TitleRow } from './SettingRows';
import type { SettingsPageProps } from './SettingsFrame';
import type { SettingRowProps } from './useVideoSettings';

const COMMON = { submitText: '一键快剪', stayText: '继续混剪', checksLengthFirst: true, hasFineCut: true };

const CommonRows = (props: SettingRowProps) => (
  <>
    <CropRow {...props} />
    <MusicRow {...props} />
    <NarrationRow {...props} />
    <PackagingRow {...props} />
    <StatementRow {...props} />
  </>
);

const HIGH_MIX: EpisodeTool = {
  ...COMMON,
  tool: 'highMix',
  defaultTaskType: TASK_TYPES.HIGH_MIX,
  title: '高燃混剪3.0',
  defaultLanguage: { defaultLangCode: 'zh-CN', defaultLangName: '中文' },
  Settings: (props) => (
    <>
      <CommonRows {...props} />
      <StyleRow {...props} title="剪辑手法" list={props.config?.editing_technique_list} />
      <TitleRow {...props} />
      <FontRow
        fonts={props.language.fontList}
        selected={props.language.font}
        name={props.language.font?.font_label}
        onSelect={props.language.setFont}
      />
      <QualityRow {...props} />
    </>
  ),
};

const OVERSEA_HIGH_MIX: EpisodeTool = {
  ...COMMON,
  tool: 'overseaHighMix',
  defaultTaskType: TASK_TYPES.OVERSEAS_HIGH_MIX,
  title: '高燃混剪',
  checkSettings: ({ language }) => language.validateLanguageAndFont(),
  Settings: (props) => (
    <>
      <LanguageRows language={props.language} />
      <CommonRows {...props} />
      <TitleRow {...props} />
      <FontRow
        fonts={props.language.fontList}
        selected={props.language.font}
        name={props.language.font?.font_family}
        onSelect={props.language.setFont}
      />
      <QualityRow {...props} />
    </>
  ),
};

/** 高燃混剪: combines the highlights of several episodes into one video. */
export const HighMixPre = (props: SettingsPageProps) => <EpisodeSettingsPage {...props} tool={HIGH_MIX} />;

/** 高燃混剪海外: also has settings for the languages. */
export const HighMixPreOversea = (props: SettingsPageProps) => (
  <EpisodeSettingsPage {...props} tool={OVERSEA_HIGH_MIX} />
);
