import isEqual from 'fast-deep-equal';
import { type Ref, useState } from 'react';
import type { SheetHandle } from '../../core/config.types';
import { OptionSheet } from './OptionSheet';
import { SliderItem } from './SliderItem';

/** A page without a voice keeps no volume for one. */
export type VolumeSetting = { musicVolume: number; voiceVolume?: number };

type VolumeModalProps = {
  ref?: Ref<SheetHandle>;
  defaultData: VolumeSetting;
  setDefaultData: (setting: VolumeSetting) => void;
  /** Some tools start with a louder voice than others offer. It can be chosen again. */
  usualVoiceVolume?: number;
};

/** How loud the music is, and the voice that speaks over it. */
export function VolumeModal({ ref, defaultData, setDefaultData, usualVoiceVolume = 0 }: VolumeModalProps) {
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
          maximumValue={Math.max(2, usualVoiceVolume)}
          onValueChange={(voiceVolume) => setSetting({ ...setting, voiceVolume })}
        />
      ) : null}
    </OptionSheet>
  );
}
