import isEqual from 'fast-deep-equal';
import { type Ref, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { OptionSheet } from './OptionSheet';
import { SliderItem } from './SliderItem';

type SpeedSetting = { voiceSpeed?: number; maxSpeed?: number };

type SpeedModalProps<Setting extends SpeedSetting> = {
  ref?: Ref<SheetHandle>;
  defaultData: Setting;
  /** Receives `defaultData` with the new speed. */
  setDefaultData: (setting: Setting) => void;
};

/** Sets the speaking rate of a voice. */
export function SpeedModal<Setting extends SpeedSetting>({
  ref,
  defaultData,
  setDefaultData,
}: SpeedModalProps<Setting>) {
  const [setting, setSetting] = useState(defaultData);
  function confirm() {
    if (!isEqual(setting, defaultData)) setDefaultData(setting);
  }
  return (
    <OptionSheet ref={ref} title="设置" onOpen={() => setSetting(defaultData)} onConfirm={confirm}>
      <SliderItem
        title="语速"
        value={setting.voiceSpeed}
        minimumValue={1}
        maximumValue={setting.maxSpeed || 1.4}
        onValueChange={(voiceSpeed) => setSetting({ ...setting, voiceSpeed })}
      />
    </OptionSheet>
  );
}
