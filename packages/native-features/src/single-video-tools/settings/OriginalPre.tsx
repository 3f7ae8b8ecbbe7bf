import { TASK_TYPES } from '../../core/tools';
import { MusicRow, StatementRow, VoiceRow } from '../../creation-settings/ToolRows';
import { EpisodeSettingsPage, type EpisodeTool } from './EpisodeSettingsPage';
import { CropRow, PackagingRow, QualityRow, StyleRow, TitleRow } from './SettingRows';
import type { SettingsPageProps } from './SettingsFrame';

const ORIGINAL: EpisodeTool = {
  tool: 'original',
  usualTaskType: TASK_TYPES.ORIGINAL_NARRATION,
  title: '原创解说3.0',
  steps: ['导入剧集', 'AI 提取', '角色设置', '原创解说', '合成'],
  submitText: '一键智能剪辑',
  stayText: '继续剪辑',
  Settings: (page) => (
    <>
      <CropRow {...page} />
      <VoiceRow {...page} name="解说员" />
      <MusicRow {...page} />
      <PackagingRow {...page} />
      <StatementRow {...page} />
      <StyleRow {...page} title="解说风格" list={page.config?.explanation_style_list} />
      <TitleRow {...page} />
      <QualityRow {...page} />
    </>
  ),
};

/** 原创解说: episodes are told anew by a voice of their own. */
export const OriginalPre = (props: SettingsPageProps) => <EpisodeSettingsPage {...props} of={ORIGINAL} />;
