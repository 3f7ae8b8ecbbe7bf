import type { RefObject } from 'react';
import type { NumberOrText } from '../core/api/call';
import type { StaticResource, VoiceGroup } from '../core/api/creationConfigApi';
import { StaticResourceResponseDefaultData } from '../creation-settings/builtInStaticResource';
import type { DeduplicationV2SettingsHandle } from '../creation-settings/packaging/DeduplicationV2SettingsModal';
import type { ToolPage } from '../creation-settings/ToolRows';
import { suggestSound, type ToolOffer, type ToolSettings } from '../creation-settings/toolSettings';
import { newWatermarkForm, type WatermarkForm } from '../creation-settings/watermark/watermarkForm';
import type { NovelChoices } from './novelChoices';

/** What the user has set on one of these pages. Each shows only some of it. */
export type NovelSettings = ToolSettings & {
  /** 1: the service writes the text anew first. */
  rewrite: 0 | 1;
  /** How fast the voice speaks. */
  speed: number;
  /** The place of the art style in its list, counted from 1. */
  artStyle: number;
  ratio: string;
  /** What the video shows while the text is read. */
  category?: NumberOrText;
  watermark: WatermarkForm;
  /** Who speaks on the right, and who on the left. Empty: as the service calls them. */
  mainRole: string;
  otherRole: string;
  /** The place of the theme in its list, counted from 1. */
  theme: number;
};

/** What the settings of a tool read and change. */
export type NovelPage = ToolPage & {
  taskType: number;
  choices: NovelChoices;
  settings: NovelSettings;
  change: (next: Partial<NovelSettings>) => void;
  /** Set while the page offers to package the video. */
  packaging: RefObject<DeduplicationV2SettingsHandle | null>;
};

const UNTOUCHED: NovelSettings = {
  isMusicOn: true,
  statement: '',
  title: '',
  rewrite: 0,
  speed: 1.2,
  artStyle: 1,
  ratio: '4:3',
  watermark: { ...newWatermarkForm(''), transparencyValue: 0.4 },
  mainRole: '',
  otherRole: '',
  theme: 1,
};

/** The settings as they are before the user makes any. */
export const suggestSettings = (
  offer: ToolOffer,
  { novel_feed_video_style_list: [category] }: NovelChoices,
): NovelSettings => ({
  ...UNTOUCHED,
  ...suggestSound(offer),
  isMusicOn: offer.volume?.switch ?? true,
  category: category?.video_style,
});

/** The app's own voices come first in their groups, also where the service does not know them yet. */
export const withOwnVoices = (groups: readonly VoiceGroup[] = []) =>
  groups.map((group) => {
    const own = StaticResourceResponseDefaultData.voice_feed_list?.find(
      ({ label_name }) => label_name === group.label_name,
    );
    const missing = own?.list.filter(({ voice_id }) => !group.list.some((voice) => voice.voice_id === voice_id)) ?? [];
    return { ...group, list: [...missing, ...group.list] };
  });

export const listArtStyles = (config?: StaticResource) => config?.ai_anime_style_list?.[0]?.style.list ?? [];
