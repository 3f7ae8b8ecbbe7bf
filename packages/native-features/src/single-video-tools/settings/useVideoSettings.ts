import { useRef } from 'react';
import type { StaticResource } from '../../core/api/creationConfigApi';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { startBatchUpload } from '../../creation/handOff';
import type { DeduplicationV2Validation } from '../../creation/packagingSubmission';
import type { TaskExtra } from '../../creation/taskExtra';
import { useFormState } from '../../creation/useFormState';
import { toDeduplicationOptions } from '../../creation-settings/deduplicationOptions';
import type { DeduplicationV2SettingsHandle } from '../../creation-settings/packaging/DeduplicationV2SettingsModal';
import { useLanguageAndFont } from '../../creation-settings/useLanguageAndFont';
import { useToolConfig } from '../../creation-settings/useToolConfig';
import {
  buildTaskParams,
  getOffer,
  getSuggestedSettings,
  getTechniques,
  isUsable,
  type PackagingParams,
  type SettingsTool,
  UNTOUCHED,
  type VideoSettings,
} from './videoTask';

export type VideoSettingsOptions = {
  tool: SettingsTool;
  /** Unless the address names another. */
  usualTaskType: number;
  /** Packages by the service's rules instead of single switches. */
  enablePackagingV2?: boolean;
  /** Of the drama's sound and of the subtitles, until the user chooses. */
  usualLanguage?: { defaultLangCode: string; defaultLangName: string };
};

/** What such a page offers and what the user has set, up to the hand-over to batch upload. */
export function useVideoSettings({
  tool,
  usualTaskType,
  enablePackagingV2 = false,
  usualLanguage,
}: VideoSettingsOptions) {
  const { clipType } = useRouteParams<'clipType'>();
  // What the packaging page sends is no task of another tool.
  const taskType = (tool !== 'packaging' && Number(clipType)) || usualTaskType;
  const { config, isLoading, reload } = useToolConfig(taskType, (loaded) => isUsable(tool, loaded));
  const language = useLanguageAndFont(usualLanguage);
  const packaging = useRef<DeduplicationV2SettingsHandle>(null);
  // What the user did not touch follows the service.
  const [changes, setChanges] = useFormState<Partial<VideoSettings>>('settings', {});
  const settings: VideoSettings = {
    ...UNTOUCHED,
    ...getSuggestedSettings(tool, config),
    ...changes,
    font: language.font,
    audioLanguage: language.originalLanguage.lang_code,
    subtitleLanguage: language.subtitleOutputLanguage.lang_code,
  };

  /** Undefined: it can't be sent, and the user knows why. */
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
    /** For the rows of the page. */
    page: {
      tool,
      taskType,
      config,
      settings,
      language,
      /** Undefined: the techniques have single switches. */
      packaging: enablePackagingV2 ? packaging : undefined,
      change: (next: Partial<VideoSettings>) => setChanges((current) => ({ ...current, ...next })),
      reload,
      getOffer: (loaded?: StaticResource) => getOffer(tool, loaded),
    },
    isLoading,
    hasPackaging: () => getPackaging() !== undefined,
    /** `extra` is for the pages that show the task later. */
    submit(videoUrls: string[], extra?: TaskExtra) {
      const chosen = getPackaging();
      if (!chosen) return;
      startBatchUpload({
        videoUrls,
        params: buildTaskParams(tool, taskType, settings, chosen.params),
        extra: JSON.stringify({ ...extra, recommend_topic_type: config?.recommend_topic_type ?? [] }),
        deduplicationV2Validation: chosen.validation,
      });
    },
  };
}
export type SettingsPage = ReturnType<typeof useVideoSettings>['page'];
