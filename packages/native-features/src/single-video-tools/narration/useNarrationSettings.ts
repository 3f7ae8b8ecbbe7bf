import { useRouteParams } from '../../core/navigation/useRouteParams';
import { TASK_TYPES } from '../../core/tools';
import { startBatchUpload } from '../../creation/handOff';
import { useFormState } from '../../creation/useFormState';
import { useLanguageAndFont } from '../../creation-settings/useLanguageAndFont';

/** Positions of the narration's text in the video. */
export const POSITIONS = [
  { label: '画面中间', value: '1' },
  { label: '画面中上方', value: '2' },
  { label: '画面中下方', value: '3' },
];

const CHINESE = { defaultLangCode: 'zh-CN', defaultLangName: '中文' };

/** The picked video and the settings of its narration. `submit` opens the upload page. */
export function useNarrationSettings(isOversea: boolean) {
  const {
    videoUrl = '',
    clipType = isOversea ? TASK_TYPES.OVERSEAS_NARRATION : TASK_TYPES.NARRATION,
    duration = '0',
    faceImg = '',
  } = useRouteParams<'videoUrl' | 'clipType' | 'duration' | 'faceImg'>();
  const taskType = Number(clipType);
  const [position, setPosition] = useFormState('position', '1');
  const language = useLanguageAndFont(isOversea ? {} : CHINESE);

  return {
    video: { videoUrl, duration, faceImg },
    taskType,
    position,
    setPosition,
    language,
    submit() {
      const narration_options = {
        switch: true,
        position: Number(position),
        font_name: language.font?.font_family ?? '',
      };
      const abroad_options = {
        audio_input_language: language.originalLanguage.lang_code,
        subtitle_output_language: language.subtitleOutputLanguage.lang_code,
      };
      startBatchUpload({
        videoUrls: [videoUrl],
        params: { narration_options, ...(isOversea && { abroad_options }), task_type: taskType },
        extra: JSON.stringify({ duration, faceImg }),
      });
    },
  };
}
