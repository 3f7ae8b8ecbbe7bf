import { LanguageRow } from '../creation-settings/ChoiceRows';
import type { useLanguageAndFont } from '../creation-settings/useLanguageAndFont';

/** The languages of a drama's audio and subtitles. */
export const LanguageRows = ({ language }: { language: ReturnType<typeof useLanguageAndFont> }) => (
  <>
    <LanguageRow
      title="原剧配音语言"
      languages={language.originalLanguages}
      selected={language.originalLanguage}
      onSelect={language.setOriginalLanguageByCode}
    />
    <LanguageRow
      title="输出字幕语言"
      languages={language.subtitleOutputLanguages}
      selected={language.subtitleOutputLanguage}
      onSelect={language.setSubtitleOutputLanguageByCode}
    />
  </>
);
