import { TASK_TYPES } from '../../core/tools';
import { FontRow } from '../../creation-settings/ChoiceRows';
import { MusicRow, StatementRow } from '../../creation-settings/ToolRows';
import { LanguageRows } from '../LanguageRows';
import { EpisodeSettingsPage, type EpisodeTool } from './EpisodeSettingsPage';
import { CropRow, NarrationRow, PackagingRow, QualityRow, StyleRow, TitleRow } from './SettingRows';
import type { SettingsPageProps } from './SettingsFrame';
import type { SettingsPage } from './useVideoSettings';

const COMMON = { submitText: '一键快剪', stayText: '继续混剪', lengthFirst: true, hasFineCut: true };

const MixRows = (page: SettingsPage) => (
  <>
    <CropRow {...page} />
    <MusicRow {...page} />
    <NarrationRow {...page} />
    <PackagingRow {...page} />
    <StatementRow {...page} />
  </>
);

const HIGH_MIX: EpisodeTool = {
  ...COMMON,
  tool: 'highMix',
  usualTaskType: TASK_TYPES.HIGH_MIX,
  title: '高燃混剪3.0',
  usualLanguage: { defaultLangCode: 'zh-CN', defaultLangName: '中文' },
  Settings: (page) => (
    <>
      <MixRows {...page} />
      <StyleRow {...page} title="剪辑手法" list={page.config?.editing_technique_list} />
      <TitleRow {...page} />
      <FontRow
        fonts={page.language.fontList}
        chosen={page.language.font}
        name={page.language.font?.font_label}
        onChoose={page.language.setFont}
      />
      <QualityRow {...page} />
    </>
  ),
};

const OVERSEA_HIGH_MIX: EpisodeTool = {
  ...COMMON,
  tool: 'overseaHighMix',
  usualTaskType: TASK_TYPES.OVERSEAS_HIGH_MIX,
  title: '高燃混剪',
  isComplete: ({ language }) => language.validateLanguageAndFont(),
  Settings: (page) => (
    <>
      <LanguageRows language={page.language} />
      <MixRows {...page} />
      <TitleRow {...page} />
      <FontRow
        fonts={page.language.fontList}
        chosen={page.language.font}
        name={page.language.font?.font_family}
        onChoose={page.language.setFont}
      />
      <QualityRow {...page} />
    </>
  ),
};

/** 高燃混剪: the highlights of several episodes become one video. */
export const HighMixPre = (props: SettingsPageProps) => <EpisodeSettingsPage {...props} of={HIGH_MIX} />;

/** 高燃混剪海外: the same for dramas whose sound and subtitles are in two languages. */
export const HighMixPreOversea = (props: SettingsPageProps) => <EpisodeSettingsPage {...props} of={OVERSEA_HIGH_MIX} />;
