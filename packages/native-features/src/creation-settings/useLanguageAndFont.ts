import { useCommonInfo } from '../core/storage/commonInfo';
import { showToast } from '../core/toast';
import { useFormState } from '../creation/useFormState';
import type { FontInfo } from './fontFiles';

type Language = { lang_code: string; lang_name: string };

type Messages = { originalLanguageMessage?: string; subtitleOutputLanguageMessage?: string; fontMessage?: string };

const NONE: readonly never[] = [];

const findLanguage = (languages: readonly Language[], lang_code: string): Language => ({
  lang_name: languages.find((language) => language.lang_code === lang_code)?.lang_name ?? '',
  lang_code,
});

/** The settings of a page for the language of the drama, the language of its subtitles, and their font. */
export function useLanguageAndFont({ defaultLangCode = 'en-US', defaultLangName = '英语' } = {}) {
  const defaultLanguage = { lang_name: defaultLangName, lang_code: defaultLangCode };
  const [originalLanguage, setOriginalLanguage] = useFormState('language', defaultLanguage);
  const [subtitleOutputLanguage, setSubtitleOutputLanguage] = useFormState('subtitleLanguage', defaultLanguage);
  const [fontLangCode, updateFontListByLang] = useFormState('fontLanguage', defaultLangCode);
  const [font, setFont] = useFormState<FontInfo | undefined>('font', undefined);
  const commonInfo = useCommonInfo();

  const originalLanguages: readonly Language[] = commonInfo?.audio_input_lang ?? NONE;
  const subtitleOutputLanguages: readonly Language[] = commonInfo?.subtitle_output_lang ?? NONE;
  const allFontList = commonInfo?.font_list ?? NONE;
  const fontList: readonly FontInfo[] =
    allFontList.find(({ lang_info }) => lang_info?.lang_code === fontLangCode)?.font_info ?? NONE;

  function setSubtitleOutputLanguageByCode(code: string) {
    setSubtitleOutputLanguage(findLanguage(subtitleOutputLanguages, code));
    updateFontListByLang(code);
    setFont(undefined);
  }

  /** Shows a toast for the first setting that is missing. */
  function validateLanguageAndFont({
    originalLanguageMessage = '请选择原剧配音语言',
    subtitleOutputLanguageMessage = '请选择输出字幕语言',
    fontMessage = '请选择字体',
  }: Messages = {}) {
    const problem =
      (!originalLanguage.lang_code && originalLanguageMessage) ||
      (!subtitleOutputLanguage.lang_code && subtitleOutputLanguageMessage) ||
      (!font?.font_family && fontMessage);
    if (problem) showToast(problem);
    return !problem;
  }

  return {
    originalLanguages,
    originalLanguage,
    setOriginalLanguage,
    setOriginalLanguageByCode: (code: string) => setOriginalLanguage(findLanguage(originalLanguages, code)),
    subtitleOutputLanguages,
    subtitleOutputLanguage,
    setSubtitleOutputLanguage,
    setSubtitleOutputLanguageByCode,
    allFontList,
    fontList,
    updateFontListByLang,
    font,
    setFont,
    validateLanguageAndFont,
    commonInfo,
  };
}
