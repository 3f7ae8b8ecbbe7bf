import { TASK_TYPES } from '../core/tools';
import type { DeduplicationV2Options } from '../creation/packagingSubmission';
import { getDeclaration, quoteTitle } from '../creation-settings/toolSettings';
import type { NormalizedHighMixConfig } from './highMixConfig';
import type { HighMixForm } from './highMixForm';

type AbroadOptions = { audio_input_language?: string; subtitle_output_language?: string };

/** The languages of an overseas remix. Omits those that the user can't select. */
export function buildHighMixAbroadOptions(
  taskType: number,
  { fields }: Pick<NormalizedHighMixConfig, 'fields'>,
  { language, subtitle }: HighMixForm,
): AbroadOptions | undefined {
  if (taskType !== TASK_TYPES.OVERSEAS_HIGH_MIX) return undefined;
  const isOffered = (list: string) => fields.some(({ name, hasOptions }) => name === list && hasOptions);
  const audio = isOffered('language_list') && language.trim();
  const subtitles = isOffered('subtitle_list') && subtitle.trim();
  if (!audio && !subtitles) return undefined;
  return {
    ...(audio && { audio_input_language: audio }),
    ...(subtitles && { subtitle_output_language: subtitles }),
  };
}

type HighMixTask = {
  taskType: number;
  form: HighMixForm;
  abroadOptions?: AbroadOptions;
  deduplicationV2Options: DeduplicationV2Options;
};

/** The request for a remix, without its episodes or videos. */
export function buildHighMixTaskPayload({ taskType, form, abroadOptions, deduplicationV2Options }: HighMixTask) {
  const { music, musicEnabled, declaration, voice } = form;
  return {
    task_type: taskType,
    bg_sound_options: {
      audio_url: (musicEnabled && music?.audio_link) || '',
      volume: form.musicVolume,
      use_ai: musicEnabled && music?.use_ai === true,
    },
    deduplication_v2_options: deduplicationV2Options,
    declaration_options: { text: getDeclaration({ statement: declaration }) },
    video_options: { quality: form.resolution, video_count: form.count, name: quoteTitle(form) },
    narration_options: { switch: form.smartNarration, font_name: form.font?.font_family ?? '' },
    ...(abroadOptions && { abroad_options: abroadOptions }),
    ...(voice && { voice_options: { vid: voice.voice_id, volume: form.voiceVolume } }),
    editing_technique_options: { value: form.editingTechnique },
  };
}
