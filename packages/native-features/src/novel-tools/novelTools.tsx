import type { ComponentType } from 'react';
import type { StaticResource } from '../core/api/creationConfigApi';
import { TASK_TYPES } from '../core/tools';
import { ChoiceRow } from '../creation-settings/ChoiceRows';
import { PackagingV2Row } from '../creation-settings/packaging/PackagingV2Row';
import { sampleAddress } from '../creation-settings/sampleAddress';
import { MusicRow, NameRow, RowCard, SpeedRow, StatementRow, VoiceRow } from '../creation-settings/ToolRows';
import type { ToolOffer } from '../creation-settings/toolSettings';
import { LookChoice, RewriteRow, WatermarkRow } from './NovelRows';
import type { NovelChoices } from './novelChoices';
import { listArtStyles, type NovelPage, type NovelSettings, withOwnVoices } from './novelSettings';
import { describeChat, describeComic, describeFeeding, describeRolling } from './novelTask';
import { listThemes, listTracks } from './rollingThemes';

type Made = Pick<NovelPage, 'config' | 'choices' | 'settings'>;

/** What differs between the tools that make a video of a novel. */
export type NovelTool = {
  taskType: number;
  title: string;
  steps: readonly string[];
  submitText: string;
  getLimit: (choices: NovelChoices) => number;
  getOffer: (config: StaticResource | undefined, choices: NovelChoices) => ToolOffer;
  /** Where it starts otherwise than the others. */
  usual?: Partial<NovelSettings>;
  Settings: ComponentType<NovelPage>;
  /** The task's options. */
  describe: (text: string, made: Made) => object;
  /** Shows while the video is made. */
  getCover: (made: Made) => string | undefined;
  /** The whole text is checked first, so that nothing is made of words that may not be sent. */
  checksText?: boolean;
};

const RATIOS = [{ label: '4:3', value: '4:3' }];

/** A chapter becomes a drawn video. */
export const COMIC: NovelTool = {
  taskType: TASK_TYPES.NOVEL_COMIC,
  title: 'AI漫剪推文',
  steps: ['导入文章', 'AI智能分镜', '生成插画', '合成视频'],
  submitText: '一键智能漫剪',
  getLimit: ({ ai_novel_comic_char_limit }) => ai_novel_comic_char_limit || 6000,
  getOffer: (config) => ({
    voices: withOwnVoices(config?.voice_list),
    tracks: config?.background_music_novel_list,
    volume: config?.volume2,
  }),
  Settings: (page) => (
    <>
      <LookChoice
        title="画风"
        isLoading={!page.config}
        looks={listArtStyles(page.config).map(({ name, link }) => ({ name, picture: link }))}
        chosen={page.settings.artStyle}
        onChoose={(artStyle) => page.change({ artStyle })}
      />
      <RowCard>
        <RewriteRow {...page} />
        <VoiceRow {...page} name="配音员" />
        <SpeedRow name="配音语速" speed={page.settings.speed} onChange={(speed) => page.change({ speed })} />
        <ChoiceRow
          title="画面比例"
          choices={RATIOS}
          chosen={page.settings.ratio}
          onChoose={(ratio) => page.change({ ratio })}
        />
        <MusicRow {...page} />
        <PackagingV2Row {...page} />
        <StatementRow {...page} />
        <NameRow name="小说名称" value={page.settings.title} onChange={(title) => page.change({ title })} />
        <WatermarkRow {...page} />
      </RowCard>
    </>
  ),
  describe: (text, { settings }) => describeComic(text, settings),
  getCover: ({ config, settings }) => listArtStyles(config)[settings.artStyle - 1]?.link,
};

/** The same for a novel that the service knows. */
export const ADAPTATION: NovelTool = {
  ...COMIC,
  taskType: TASK_TYPES.NOVEL_ADAPTATION,
  title: 'AI漫改',
  submitText: '一键AI漫改',
};

const ALIAS = {
  title: '别名名称',
  placeholder: '请输入别名名称',
  tip: '输入别名即可，会在最前面自动加#',
  maxLength: 10,
};

/** A text is read over calming footage, to win readers. */
export const FEEDING: NovelTool = {
  taskType: TASK_TYPES.FEEDING_VIDEO,
  title: '解压视频',
  steps: ['导入文章', '智能配音', '视频拼接', '合成视频'],
  submitText: '一键生成拉新推广视频',
  getLimit: ({ ai_novel_feed_char_limit }) => ai_novel_feed_char_limit || 3000,
  getOffer: (config) => ({
    voices: config?.voice_feed_list,
    tracks: config?.background_video_feed_list,
    volume: config?.volume3,
  }),
  usual: { rewrite: 1, speed: 1.5 },
  Settings: (page) => (
    <RowCard>
      <RewriteRow {...page} />
      <VoiceRow {...page} name="配音员" />
      <SpeedRow name="配音语速" speed={page.settings.speed} fastest={2} onChange={(speed) => page.change({ speed })} />
      <ChoiceRow
        title="视频类别"
        choices={page.choices.novel_feed_video_style_list.map(({ name, video_style }) => ({
          label: name,
          value: video_style,
        }))}
        chosen={page.settings.category}
        onChoose={(category) => page.change({ category })}
      />
      <MusicRow {...page} />
      {page.choices.show_novel_feed_deduplication ? <PackagingV2Row {...page} /> : null}
      <NameRow
        name="别名名称"
        value={page.settings.title}
        dialog={ALIAS}
        onChange={(title) => page.change({ title })}
      />
      {page.choices.show_novel_feed_watermark ? <WatermarkRow {...page} /> : null}
    </RowCard>
  ),
  describe: (text, { settings }) => describeFeeding(text, settings),
  getCover: () => sampleAddress('covers/feeding.jpg'),
};

const roleDialog = (name: string) => ({
  title: name,
  placeholder: `请输入${name}`,
  showTips: false,
  maxLength: 8,
});

/** What the tools have in common whose videos are read, not heard. */
const READ = {
  submitText: '生成视频',
  getOffer: (config: StaticResource | undefined, choices: NovelChoices): ToolOffer => ({
    tracks: listTracks(config, choices),
    volume: config?.volume2 && { ...config.volume2, default_voice_volume: undefined },
  }),
  checksText: true,
};

/** A chapter becomes a chat between two people. */
export const CHAT: NovelTool = {
  ...READ,
  taskType: TASK_TYPES.CHAT,
  title: '对话推文',
  steps: ['导入文章', '智能分镜', '合成视频'],
  getLimit: ({ ai_novel_chat_char_limit }) => ai_novel_chat_char_limit || 6000,
  Settings: (page) => (
    <RowCard>
      <NameRow
        name="主角名称"
        unset="请设置"
        value={page.settings.mainRole}
        dialog={roleDialog('主角名称')}
        onChange={(mainRole) => page.change({ mainRole })}
      />
      <NameRow
        name="配角名称"
        unset="请设置"
        value={page.settings.otherRole}
        dialog={roleDialog('配角名称')}
        onChange={(otherRole) => page.change({ otherRole })}
      />
      <MusicRow {...page} />
    </RowCard>
  ),
  describe: (text, { settings }) => describeChat(text, settings),
  getCover: () => sampleAddress('covers/chat.jpg'),
};

/** A chapter rolls over a picture. */
export const ROLLING: NovelTool = {
  ...READ,
  taskType: TASK_TYPES.ROLLING_TEXT,
  title: '滚动推文',
  steps: ['导入文章', '智能分镜', '合成视频'],
  getLimit: ({ ai_novel_rolling_char_limit }) => ai_novel_rolling_char_limit || 6000,
  Settings: (page) => (
    <>
      <LookChoice
        title="主题模板"
        isLoading={!page.config}
        looks={listThemes(page.config, page.choices).map(({ preview }, index) => ({
          name: `模板${index + 1}`,
          picture: preview,
        }))}
        chosen={page.settings.theme}
        onChoose={(theme) => page.change({ theme })}
      />
      <RowCard>
        <RewriteRow {...page} />
        <MusicRow {...page} />
      </RowCard>
    </>
  ),
  describe: (text, { config, choices, settings }) =>
    describeRolling(text, settings, listThemes(config, choices)[settings.theme - 1]),
  getCover: () => sampleAddress('covers/rolling.jpg'),
};
