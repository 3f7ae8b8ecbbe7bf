import { TASK_TYPES } from '../../core/tools';
import { MusicRow, StatementRow, VoiceRow } from '../../creation-settings/ToolRows';
import { EpisodeSettingsPage, type EpisodeTool } from './EpisodeSettingsPage';
import { CropRow, PackagingRow, QualityRow, StyleRow, TitleRow } from './SettingRows';
import type { SettingsPageProps } from './SettingsFrame';

const ORIGINAL: EpisodeTool = {
  tool: 'original',
  defaultTaskType: TASK_TYPES.ORIGINAL_NARRATION,
  title: '原创解说3.0',
  steps: ['导入剧集', 'AI 提取', '角色设置', '原创解说', '合成'],
  submitText: '一键智能剪辑',
  stayText: '继续剪辑',
  Settings: (props) => (
    <>
      <CropRow {...props} />
      <VoiceRow {...props} name="解说员" />
      <MusicRow {...props} />
      <PackagingRow {...props} />
      <StatementRow {...props} />
      <StyleRow {...props} title="解说风格" list={props.config?.explanation_style_list} />
      <TitleRow {...props} />
      <QualityRow {...props} />
    </>
  ),
};

/** 原创解说: retells episodes with a new narration. */
export const OriginalPre = (props: SettingsPageProps) => <EpisodeSettingsPage {...props} tool={ORIGINAL} />;
