import { useRef } from 'react';
import type { StaticResource } from '../../core/api/creationConfigApi';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { startBatchUpload } from '../../creation/handOff';
import type { DeduplicationV2Validation } from '../../creation/packagingSubmission';
import type { TaskExtra } from '../../creation/taskExtra';
import { useFormState } from '../../creation/useFormState';
import { toDeduplicationOptions } from '../../creation-settings/deduplicationOptions';
import type { DeduplicationV2SettingsHandle } from '../../creation-settings/packaging/DeduplicationV2SettingsModal';
import { updateTrack } from '../../creation-settings/toolSettings';
import { useLanguageAndFont } from '../../creation-settings/useLanguageAndFont';
import { useToolConfig } from '../../creation-settings/useToolConfig';
import {
  buildTaskParams,
  getInitialSound,
  getSoundOptions,
  getTechniques,
  INITIAL_SETTINGS,
  isUsable,
  type PackagingParams,
  type SettingsTool,
  type VideoSettings,
} from './videoTask';

export type VideoSettingsOptions = {
  tool: SettingsTool;
  /** Used if the route has no `clipType`. */
  defaultTaskType: number;
  enablePackagingV2?: boolean;
  /** The initial language of the drama's audio and subtitles. */
  defaultLanguage?: { defaultLangCode: string; defaultLangName: string };
};

/** The configuration and settings of a tool. `submit` opens the upload page. */
export function useVideoSettings({
  tool,
  defaultTaskType,
  enablePackagingV2 = false,
  defaultLanguage,
}: VideoSettingsOptions) {
  const { clipType } = useRouteParams<'clipType'>();
  // The packaging page only creates packaging tasks.
  const taskType = (tool !== 'packaging' && Number(clipType)) || defaultTaskType;
  const { config, isLoading, reload } = useToolConfig(taskType, (loaded) => isUsable(tool, loaded));
  const language = useLanguageAndFont(defaultLanguage);
  const packaging = useRef<DeduplicationV2SettingsHandle>(null);
  // Only the changed settings. The others follow the configuration.
  const [changes, setChanges] = useFormState<Partial<VideoSettings>>('settings', {});
  const currentSettings: VideoSettings = {
    ...INITIAL_SETTINGS,
    ...getInitialSound(tool, config),
    ...changes,
    font: language.font,
    audioLanguage: language.originalLanguage.lang_code,
    subtitleLanguage: language.subtitleOutputLanguage.lang_code,
  };
  const settings = updateTrack(currentSettings, getSoundOptions(tool, config).tracks);

  /** Shows a toast and returns undefined if the selection is invalid. */
  function getPackaging(): { params: PackagingParams; validation?: DeduplicationV2Validation } | undefined {
    if (!enablePackagingV2) {
      const options = toDeduplicationOptions(settings.packagingItems, getTechniques(tool, config));
      return { params: { deduplication_options: options } };
    }
    const snapshot = packaging.current?.getSnapshot();
    return snapshot && { params: { deduplication_v2_options: snapshot.options }, validation: snapshot.validation };
  }

  return {
    taskType,
    rowProps: {
      tool,
      taskType,
      config,
      settings,
      language,
      /** Undefined: each technique has its own switch. */
      packaging: enablePackagingV2 ? packaging : undefined,
      change: (next: Partial<VideoSettings>) => setChanges((current) => ({ ...current, ...next })),
      reload,
      getSoundOptions: (loaded?: StaticResource) => getSoundOptions(tool, loaded),
    },
    isLoading,
    checkPackaging: () => getPackaging() !== undefined,
    /** `extra` is for the pages that show the task later. */
    submit(videoUrls: string[], extra?: TaskExtra) {
      const packagingOptions = getPackaging();
      if (!packagingOptions) return;
      startBatchUpload({
        videoUrls,
        params: buildTaskParams(tool, taskType, settings, packagingOptions.params),
        extra: JSON.stringify({ ...extra, recommend_topic_type: config?.recommend_topic_type ?? [] }),
        deduplicationV2Validation: packagingOptions.validation,
      });
    },
  };
}
export type SettingRowProps = ReturnType<typeof useVideoSettings>['rowProps'];
