import { useRef } from 'react';
import { SettingsItem } from '../../components/SettingsItem';
import type { SheetHandle } from '../../core/config.types';
import { describeDeduplication } from '../../creation-settings/deduplicationOptions';
import { PackagingV2Row } from '../../creation-settings/packaging/PackagingV2Row';
import { ClipTimeModal } from '../../creation-settings/sheets/ClipTimeModal';
import { DeduplicationSettingsModal } from '../../creation-settings/sheets/DeduplicationSettingsModal';
import { EditingTechniqueModal } from '../../creation-settings/sheets/EditingTechniqueModal';
import { PpiModal } from '../../creation-settings/sheets/PpiModal';
import { SmartNarrationModal } from '../../creation-settings/sheets/SmartNarrationModal';
import { NameRow } from '../../creation-settings/ToolRows';
import type { SettingRowProps } from './useVideoSettings';

export function CropRow({ settings: { crop }, change }: SettingRowProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem
        title="片头片尾裁剪"
        rightTxt={`开头${crop.startTime}s - 片尾${crop.endTime}s`}
        onPress={() => sheet.current?.show()}
      />
      <ClipTimeModal ref={sheet} value={crop} setDefaultData={(next) => change({ crop: next })} />
    </>
  );
}

export function PackagingRow({ packaging, ...props }: SettingRowProps) {
  const { config, settings, change } = props;
  const sheet = useRef<SheetHandle>(null);
  if (packaging) return <PackagingV2Row {...props} packaging={packaging} />;
  const techniques = config?.deduplicationV6 ?? [];
  return (
    <>
      <SettingsItem
        title="智能包装"
        rightTxt={describeDeduplication(settings.packagingItems, techniques)}
        onPress={() => sheet.current?.show()}
      />
      {techniques.length > 0 ? (
        <DeduplicationSettingsModal
          ref={sheet}
          defaultData={techniques}
          deduplication={settings.packagingItems}
          setDeduplication={(packagingItems) => change({ packagingItems })}
          recommendTopicType={config?.recommend_topic_type}
        />
      ) : null}
    </>
  );
}

export function NarrationRow({ settings: { narration }, change }: SettingRowProps) {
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

/** Hidden if the tool has no styles. */
export function StyleRow({
  title,
  list,
  settings: { style },
  change,
}: SettingRowProps & { title: string; list?: string[] }) {
  const sheet = useRef<SheetHandle>(null);
  if (!list?.length) return null;
  return (
    <>
      <SettingsItem title={title} rightTxt={style || '请设置'} onPress={() => sheet.current?.show()} />
      <EditingTechniqueModal ref={sheet} list={list} value={style} setDefaultData={(next) => change({ style: next })} />
    </>
  );
}

export const TitleRow = ({ settings: { title }, change }: SettingRowProps) => (
  <NameRow name="剧名" value={title} onChange={(next) => change({ title: next })} />
);

/** The last row of every page, so it has no line below. */
export function QualityRow({ settings: { quality }, change }: SettingRowProps) {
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
