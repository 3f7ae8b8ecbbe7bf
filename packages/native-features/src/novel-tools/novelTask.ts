import {
  getBookTitle,
  getDeclaration,
  getMusicVolume,
  getTrack,
  getVoiceVolume,
} from '../creation-settings/toolSettings';
import type { WatermarkForm } from '../creation-settings/watermark/watermarkForm';
import type { NovelSettings } from './novelSettings';
import type { RollingTheme } from './rollingThemes';

const QUALITY = 1080;

const describeSound = (settings: NovelSettings) => ({
  voice_options: {
    vid: settings.voice?.voice_id ?? '',
    volume: getVoiceVolume(settings).toFixed(1),
    speed: settings.speed.toFixed(1),
  },
  bg_sound_options: { audio_url: getTrack(settings), volume: getMusicVolume(settings) },
});

const describeWatermark = ({ quality, transparencyValue, ...watermark }: WatermarkForm) => ({
  ...watermark,
  watermarkType: watermark.selectedType === 'dynamic' ? 1 : 2,
  transparencyValue: watermark.transparencyType === 'senior' ? transparencyValue : 0,
});

/** The chapter as a drawn video that a voice tells. */
export const describeComic = (text: string, settings: NovelSettings) => ({
  video_options: { quality: QUALITY, ratio: settings.ratio },
  ...describeSound(settings),
  declaration_options: { text: getDeclaration(settings) },
  watermark_options: describeWatermark(settings.watermark),
  novel_options: {
    name: getBookTitle(settings),
    text,
    is_rewrite: settings.rewrite === 1,
    image_style: settings.artStyle,
  },
});

/** The text told over footage that has nothing to do with it. */
export const describeFeeding = (text: string, settings: NovelSettings) => ({
  ...describeSound(settings),
  declaration_options: { text: '' },
  watermark_options: describeWatermark(settings.watermark),
  novel_options: {
    name: settings.title,
    text,
    is_rewrite: settings.rewrite === 1,
    feed_category: settings.category ?? '',
  },
});

const describeTweet = (novel_type: string, text: string, settings: NovelSettings, options: object) => ({
  tweet_novel_options: {
    novel_type,
    is_rewrite: settings.rewrite === 1,
    // The service expects a text within a text here.
    texts: JSON.stringify(text),
    novel_options: { audio_url: getTrack(settings), ...options },
  },
});

/** The chapter as a chat of two people. */
export const describeChat = (text: string, settings: NovelSettings) =>
  describeTweet('chat', text, settings, {
    sender_right_name: settings.mainRole || '主角',
    sender_left_name: settings.otherRole || '配角',
  });

/** The chapter as text that rolls over a picture. */
export const describeRolling = (text: string, settings: NovelSettings, theme?: RollingTheme) =>
  describeTweet('scroll', text, settings, { bg_url: theme?.background ?? '', text_color: theme?.color ?? '' });
