import type { RefObject } from 'react';
import type { NumberOrText } from '../core/api/call';
import type { StaticResource, VoiceGroup } from '../core/api/creationConfigApi';
import { StaticResourceResponseDefaultData } from '../creation-settings/builtInStaticResource';
import type { DeduplicationV2SettingsHandle } from '../creation-settings/packaging/DeduplicationV2SettingsModal';
import type { ToolRowProps } from '../creation-settings/ToolRows';
import { getDefaultSound, type SoundOptions, type ToolSettings } from '../creation-settings/toolSettings';
import { createWatermarkForm, type WatermarkForm } from '../creation-settings/watermark/watermarkForm';
import type { NovelConfig } from './novelConfig';

/** The settings of all novel tools. Each page shows only some of them. */
export type NovelSettings = ToolSettings & {
  /** 1: the service rewrites the text first. */
  rewrite: 0 | 1;
  /** The speaking rate of the voice. */
  speed: number;
  /** The `id` of an art style. */
  artStyle: number;
  ratio: string;
  /** The kind of footage. */
  category?: NumberOrText;
  watermark: WatermarkForm;
  /** The names of the speakers on the right and on the left. Empty: default names. */
  mainRole: string;
  otherRole: string;
  /** The number of the theme in its list, counted from 1. */
  theme: number;
};

/** What the settings rows need from the page. */
export type NovelRowProps = ToolRowProps & {
  taskType: number;
  novelConfig: NovelConfig;
  settings: NovelSettings;
  change: (next: Partial<NovelSettings>) => void;
  /** Null if the page has no packaging settings. */
  packaging: RefObject<DeduplicationV2SettingsHandle | null>;
};

const DEFAULTS: NovelSettings = {
  isMusicOn: true,
  statement: '',
  title: '',
  rewrite: 0,
  speed: 1.2,
  artStyle: 1,
  ratio: '4:3',
  watermark: { ...createWatermarkForm(''), transparencyValue: 0.4 },
  mainRole: '',
  otherRole: '',
  theme: 1,
};

/** The art styles of the service. `id`: the position in its list, counted from 1. */
export const listArtStyles = (config?: StaticResource) =>
  (config?.ai_anime_style_list?.[0]?.style.list ?? []).flatMap((style, index) =>
    style ? [{ id: index + 1, name: style.name, image: style.link }] : [],
  );

export const getDefaultSettings = (
  sound: SoundOptions,
  { novel_feed_video_style_list: [category] }: NovelConfig,
  config?: StaticResource,
): NovelSettings => ({
  ...DEFAULTS,
  artStyle: listArtStyles(config)[0]?.id ?? DEFAULTS.artStyle,
  ...getDefaultSound(sound),
  isMusicOn: sound.volume?.switch ?? true,
  category: category?.video_style,
});

/** Adds the built-in voices that are missing in the service's groups, at the start of each group. */
export const addBuiltInVoices = (groups: readonly VoiceGroup[] = []) =>
  groups.map((group) => {
    const builtIn = StaticResourceResponseDefaultData.voice_feed_list?.find(
      ({ label_name }) => label_name === group.label_name,
    );
    const missing =
      builtIn?.list.filter(({ voice_id }) => !group.list.some((voice) => voice.voice_id === voice_id)) ?? [];
    return { ...group, list: [...missing, ...group.list] };
  });
