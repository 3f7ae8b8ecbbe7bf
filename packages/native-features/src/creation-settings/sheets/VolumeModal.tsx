import isEqual from 'fast-deep-equal';
import { type Ref, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { OptionSheet } from './OptionSheet';
import { SliderItem } from './SliderItem';

/** `voiceVolume`: undefined on pages without a voice. */
export type VolumeSetting = { musicVolume: number; voiceVolume?: number };

type VolumeModalProps = {
  ref?: Ref<SheetHandle>;
  defaultData: VolumeSetting;
  setDefaultData: (setting: VolumeSetting) => void;
  /** The tool's default. Above 2 it is also the maximum. */
  defaultVoiceVolume?: number;
};

export function VolumeModal({ ref, defaultData, setDefaultData, defaultVoiceVolume = 0 }: VolumeModalProps) {
  const [setting, setSetting] = useState(defaultData);
  function confirm() {
    if (!isEqual(setting, defaultData)) setDefaultData(setting);
  }
  return (
    <OptionSheet ref={ref} title="背景音乐" onOpen={() => setSetting(defaultData)} onConfirm={confirm}>
      <SliderItem
        title="背景"
        value={setting.musicVolume}
        minimumValue={0.1}
        maximumValue={1}
        onValueChange={(musicVolume) => setSetting({ ...setting, musicVolume })}
      />
      {setting.voiceVolume ? (
        <SliderItem
          title="配音"
          value={setting.voiceVolume}
          minimumValue={1}
          maximumValue={Math.max(2, defaultVoiceVolume)}
          onValueChange={(voiceVolume) => setSetting({ ...setting, voiceVolume })}
        />
      ) : null}
    </OptionSheet>
  );
}
