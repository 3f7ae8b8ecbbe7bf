/*
 * Mounts the setting sheets side by side and opens one of them when the parent calls
 * `openParamSheet` with a field. The kind of the field selects the sheet: the two language lists
 * share one list sheet, and the others are looked up in a map that their refs fill. Current values
 * come from `form`, and each sheet reports its result through `onChange` as a partial form, so
 * nothing is stored here. A kind without a sheet, or a language list without entries, leads to a
 * toast.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import type { SheetHandle } from '../core/config.types';
import { showToast } from '../core/toast';
import { BackgroundMusicModal } from '../creation-settings/sheets/BackgroundMusicModal';
import { DramaTitleModal } from '../creation-settings/sheets/DramaTitleModal';
import { DubbingModal } from '../creation-settings/sheets/DubbingModal';
import { FontSelectModal } from '../creation-settings/sheets/FontSelectModal';
import { SmartNarrationModal } from '../creation-settings/sheets/SmartNarrationModal';
import { StatementModal } from '../creation-settings/sheets/StatementModal';
import { openNarrationHelp } from './helpPages';
import type { NormalizedHighMixConfig } from './highMixConfig';
import type { HighMixForm } from './highMixForm';
import { ListSheet, type ListSheetHandle } from './ListSheet';
import { getFieldKind, type HighMixField } from './settingsFields';
import { VideoOptionsSheet } from './VideoOptionsSheet';

export const showNoOptionsToast = () => showToast('暂无可用配置');

export type SettingSheetsHandle = { openParamSheet: (field: HighMixField) => void };

type SettingSheetsProps = {
  ref: Ref<SettingSheetsHandle>;
  config: NormalizedHighMixConfig;
  form: HighMixForm;
  /**
   * Receives just the changed fields, so the parent has to merge them into the form.
   */
  onChange: (changes: Partial<HighMixForm>) => void;
};

/** The sheets in which the user changes the settings, one for each kind of field. */
export function SettingSheets({ ref, config: { raw, fonts }, form, onChange }: SettingSheetsProps) {
  const listSheet = useRef<ListSheetHandle>(null);
  // Keyed by the kind that `getFieldKind` returns. The strings given to `registerSheet` must match
  // those kinds exactly, otherwise a press ends in the toast.
  const sheets = useRef<{ [kind: string]: SheetHandle | null }>({});
  // Returns a new ref callback on each render, so React clears the entry with null and sets it
  // again on each commit. The map is therefore read at the time of a press and not kept in a
  // variable.
  const registerSheet = (kind: string) => (sheet: SheetHandle | null) => {
    sheets.current[kind] = sheet;
  };

  // `name` picks two things at once: 'subtitle' reads `raw.subtitle_list` and changes
  // `form.subtitle`. A further language setting would need the same pairing of names.
  function openLanguageSheet({ label }: HighMixField, name: 'subtitle' | 'language') {
    const languages = raw[`${name}_list`] ?? [];
    // Covers a missing list as well as an empty one, so the sheet never opens without choices.
    if (languages.length === 0) return showNoOptionsToast();
    listSheet.current?.show({
      title: label,
      options: languages.map((language) => ({ label: language.name, value: language.code })),
      selected: form[name],
      // The list sheet works with strings or numbers, while these form fields take strings. A
      // choice of 'en' for the language gives `{ language: 'en' }`.
      onConfirm: (code) => onChange({ [name]: String(code) }),
    });
  }
  // Has no dependency list, so the handle is rebuilt on each render and `openLanguageSheet` reads
  // the current `raw` and `form`. With an empty list it would keep the values of the first render.
  useImperativeHandle(ref, () => ({
    openParamSheet(field) {
      const kind = getFieldKind(field);
      // Both language kinds must be handled before the lookup, as their sheet isn't registered in
      // the map and needs its options passed to `show`.
      if (kind === 'subtitle_list') return openLanguageSheet(field, 'subtitle');
      if (kind === 'language_list') return openLanguageSheet(field, 'language');
      const sheet = sheets.current[kind];
      if (sheet) sheet.show();
      else showNoOptionsToast();
    },
  }));

  // Some results are converted on the way to the form. Narration becomes a boolean, true for 1
  // alone. A volume change without `voiceVolume` keeps the one in the form, and the default voice
  // volume is 1 unless `raw.volume` overrides it. The video options are passed to `onChange` as
  // they come, so that sheet must already return form fields.
  return (
    <>
      <ListSheet ref={listSheet} />
      <VideoOptionsSheet
        ref={registerSheet('video_options')}
        resolutionOptions={raw.resolution_list}
        countOptions={raw.count_list}
        duration={raw.duration}
        resolution={form.resolution}
        count={form.count}
        onConfirm={onChange}
      />
      <DramaTitleModal
        ref={registerSheet('title')}
        value={form.title}
        title={raw.title?.name}
        placeholder={raw.title?.placeholder}
        maxLength={raw.title?.textMax}
        setDefaultData={(title) => onChange({ title })}
      />
      <StatementModal
        ref={registerSheet('declaration_list')}
        tips={raw.declaration_list}
        value={form.declaration}
        setDefaultData={(declaration) => onChange({ declaration })}
      />
      <SmartNarrationModal
        ref={registerSheet('smart_narration')}
        options={raw.smart_narration?.options}
        selectedValue={form.smartNarration}
        setDefaultData={(narration) => onChange({ smartNarration: narration === 1 })}
        onHelpPress={() => openNarrationHelp(raw.smart_narration?.help_url)}
      />
      <DubbingModal
        ref={registerSheet('voice_list')}
        list={raw.voice_list}
        value={form.voice}
        setValue={(voice) => onChange({ voice })}
      />
      <BackgroundMusicModal
        ref={registerSheet('background_music_list')}
        switchValue={form.musicEnabled}
        setSwitchValue={(musicEnabled) => onChange({ musicEnabled })}
        music={form.music}
        setMusic={(music) => onChange({ music })}
        list={raw.background_music_list}
        volume={{ default_voice_volume: 1, ...raw.volume }}
        volumeObj={{ musicVolume: form.musicVolume, voiceVolume: form.voiceVolume }}
        setVolumeObj={({ musicVolume, voiceVolume = form.voiceVolume }) => onChange({ musicVolume, voiceVolume })}
        canPreview={({ audio_link }) => Boolean(audio_link)}
      />
      <FontSelectModal
        ref={registerSheet('font_list')}
        list={fonts}
        selected={form.font}
        setSelected={(font) => onChange({ font })}
      />
    </>
  );
}
