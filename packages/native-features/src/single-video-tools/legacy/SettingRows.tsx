import { useRef } from 'react';
import { SettingsItem } from '../../components/SettingsItem';
import type { SheetHandle } from '../../core/config.types';
import { describeDeduplication } from '../../creation-settings/deduplicationOptions';
import { DeduplicationV2SettingsModal } from '../../creation-settings/packaging/DeduplicationV2SettingsModal';
import { BackgroundMusicModal } from '../../creation-settings/sheets/BackgroundMusicModal';
import { ClipTimeModal } from '../../creation-settings/sheets/ClipTimeModal';
import { DeduplicationSettingsModal } from '../../creation-settings/sheets/DeduplicationSettingsModal';
import { DramaTitleModal } from '../../creation-settings/sheets/DramaTitleModal';
import { DubbingModal, type SampleSheetHandle } from '../../creation-settings/sheets/DubbingModal';
import { EditingTechniqueModal } from '../../creation-settings/sheets/EditingTechniqueModal';
import { PpiModal } from '../../creation-settings/sheets/PpiModal';
import { SmartNarrationModal } from '../../creation-settings/sheets/SmartNarrationModal';
import { StatementModal } from '../../creation-settings/sheets/StatementModal';
import { getVolumeDefaults, isUsable } from './legacyTask';
import type { LegacyPage } from './useLegacySettings';

/** A sheet whose list did not come is asked for again, and opens once it is there. */
function useListSheet({ tool, reload }: LegacyPage, list?: readonly unknown[]) {
  const sheet = useRef<SampleSheetHandle>(null);
  async function open() {
    if (list?.length || isUsable(tool, await reload())) sheet.current?.show();
  }
  return { sheet, open };
}

export function CropRow({ settings: { crop }, change }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem
        title="片头片尾裁剪"
        rightTxt={`开头${crop.startTime}s - 片尾${crop.endTime}s`}
        onPress={() => sheet.current?.show()}
      />
      <ClipTimeModal ref={sheet} setDefaultData={(next) => change({ crop: next })} />
    </>
  );
}

export function VoiceRow(page: LegacyPage) {
  const { config, settings, change } = page;
  const { voice } = settings;
  const { sheet, open } = useListSheet(page, config?.voice_list);
  return (
    <>
      <SettingsItem title="解说员" rightTxt={voice?.voice_name} onPress={open} />
      <DubbingModal ref={sheet} list={config?.voice_list} value={voice} setValue={(next) => change({ voice: next })} />
    </>
  );
}

export function MusicRow(page: LegacyPage) {
  const { tool, config, settings, change } = page;
  const { isMusicOn, music, volumes } = settings;
  const { sheet, open } = useListSheet(page, config?.background_music_list);
  return (
    <>
      <SettingsItem title="背景音乐" rightTxt={isMusicOn ? (music?.music_name ?? '请选择') : '关闭'} onPress={open} />
      <BackgroundMusicModal
        ref={sheet}
        switchValue={isMusicOn}
        setSwitchValue={(next) => change({ isMusicOn: next })}
        music={music}
        setMusic={(next) => change({ music: next })}
        list={config?.background_music_list}
        volume={config && getVolumeDefaults(tool, config)}
        volumeObj={volumes}
        setVolumeObj={(next) => change({ volumes: next })}
      />
    </>
  );
}

export function PackagingRow({ taskType, config, settings, packaging, change, reload }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  if (packaging) {
    return <DeduplicationV2SettingsModal ref={packaging} resource={config} taskType={taskType} onReload={reload} />;
  }
  const offered = config?.deduplicationV6 ?? [];
  return (
    <>
      <SettingsItem
        title="智能包装"
        rightTxt={describeDeduplication(settings.packagingItems, offered)}
        onPress={() => sheet.current?.show()}
      />
      {offered.length > 0 ? (
        <DeduplicationSettingsModal
          ref={sheet}
          defaultData={offered}
          deduplication={settings.packagingItems}
          setDeduplication={(packagingItems) => change({ packagingItems })}
          recommendTopicType={config?.recommend_topic_type}
        />
      ) : null}
    </>
  );
}

export function NarrationRow({ settings: { narration }, change }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem
        title="智能旁白"
        rightTxt={narration === 1 ? '添加' : '不添加'}
        onPress={() => sheet.current?.show()}
      />
      <SmartNarrationModal
        ref={sheet}
        selectedValue={narration === 1}
        setDefaultData={(next) => change({ narration: next })}
      />
    </>
  );
}

export function StatementRow({ settings: { statement }, change }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem title="声明文案" rightTxt={statement || '请设置'} onPress={() => sheet.current?.show()} />
      <StatementModal ref={sheet} setDefaultData={(next) => change({ statement: next })} />
    </>
  );
}

/** Only some tools have styles to choose from. */
export function StyleRow({
  title,
  list,
  settings: { style },
  change,
}: LegacyPage & { title: string; list?: string[] }) {
  const sheet = useRef<SheetHandle>(null);
  if (!list?.length) return null;
  return (
    <>
      <SettingsItem title={title} rightTxt={style || '请设置'} onPress={() => sheet.current?.show()} />
      <EditingTechniqueModal ref={sheet} list={list} setDefaultData={(next) => change({ style: next })} />
    </>
  );
}

export function TitleRow({ settings: { title }, change }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem title="剧名" rightTxt={title || '请输入'} onPress={() => sheet.current?.show()} />
      <DramaTitleModal ref={sheet} value={title} setDefaultData={(next) => change({ title: next })} />
    </>
  );
}

/** Stands last on every page. */
export function QualityRow({ settings: { quality }, change }: LegacyPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem
        title="视频清晰度"
        rightTxt={`${quality}p`}
        hideBorderBottom
        onPress={() => sheet.current?.show()}
      />
      <PpiModal ref={sheet} defaultValue={quality} setDefaultData={(next) => change({ quality: next })} />
    </>
  );
}
