import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { overridable } from '../../components/overrides';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { OptionDialog } from './OptionDialog';

const MAX_SECONDS = 5;

type StepProps = { sign: '-' | '+'; label: string; isEnabled: boolean; onPress: () => void };

const Step = ({ sign, label, isEnabled, onPress }: StepProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={!isEnabled}
    delay={0}
    hitSlop={rpx(12)}
    style={[styles.step, !isEnabled && styles.disabledStep]}
    onPress={onPress}
  >
    <Text style={styles.sign}>{sign}</Text>
  </PressableDebounce>
);

type CounterProps = { title: string; seconds: number; onChange: (seconds: number) => void };

const Counter = ({ title, seconds, onChange }: CounterProps) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    <Step sign="-" label={`减少${title}`} isEnabled={seconds > 0} onPress={() => onChange(seconds - 1)} />
    <Text style={styles.seconds}>{seconds}</Text>
    <Step sign="+" label={`增加${title}`} isEnabled={seconds < MAX_SECONDS} onPress={() => onChange(seconds + 1)} />
  </View>
);

type ClipTime = { startTime: number; endTime: number };
type ClipTimeModalProps = {
  ref?: Ref<SheetHandle>;
  value: ClipTime;
  setDefaultData: (time: ClipTime) => void;
};

/** Sets how many seconds are cut from the start and the end of each episode. */
export const ClipTimeModal = overridable('ClipTimeModal', DefaultClipTimeModal);

function DefaultClipTimeModal({ ref, value, setDefaultData }: ClipTimeModalProps) {
  const [time, setTime] = useState(value);
  function confirm(close: () => void) {
    close();
    setDefaultData(time);
  }
  return (
    <OptionDialog ref={ref} title="编辑剪裁时长" onOpen={() => setTime(value)} onConfirm={confirm}>
      <Counter
        title="片头裁剪时长（秒）"
        seconds={time.startTime}
        onChange={(startTime) => setTime({ ...time, startTime })}
      />
      <Counter
        title="片尾裁剪时长（秒）"
        seconds={time.endTime}
        onChange={(endTime) => setTime({ ...time, endTime })}
      />
    </OptionDialog>
  );
}

const styles = StyleSheet.create({
  row: { height: rpx(96), flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: rpx(TEXT_SIZES.body), color: COLORS.text },
  step: {
    width: rpx(56),
    height: rpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  disabledStep: { opacity: 0.4 },
  sign: { fontSize: rpx(36), lineHeight: rpx(44), color: COLORS.text },
  seconds: {
    width: rpx(72),
    fontSize: rpx(TEXT_SIZES.heading),
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.text,
  },
});
