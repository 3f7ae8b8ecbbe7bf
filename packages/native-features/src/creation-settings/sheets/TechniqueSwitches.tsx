import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { copyText } from '../../components/copyText';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { DeduplicationItem } from '../../core/api/creationConfigApi';
import { useNativeFeaturesTheme } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { TEXT_SIZES } from '../../core/theme/designTokens';
import { DeduplicationStrategyZh } from '../techniqueNames';
import { HasFramesModal } from './HasFramesModal';
import { OpacityModal } from './OpacityModal';
import { RiskDialog } from './RiskDialog';
import { sheetRpx } from './sheetRpx';
import { TechniqueSwitch } from './TechniqueSwitch';
import type { TechniqueSheetHandle } from './techniqueSheet';

type Items = readonly DeduplicationItem[];

type TechniqueSwitchesProps = {
  /** As the service suggests them. */
  offered: Items;
  /** As the user has them. */
  items: Items;
  onChange: (items: Items) => void;
  topics?: readonly string[];
};

const LABELS: Record<string, string | undefined> = DeduplicationStrategyZh;
const RISKY = ['pause_popup_options', 'floating_popup_options'];

const changeItem = (items: Items, name: string, changes: Partial<DeduplicationItem>) =>
  items.map((item) => (item.name === name ? { ...item, ...changes } : item));

/** The packaging techniques, each with its switch and what else there is to set. What is pressed acts at once. */
export function TechniqueSwitches({ offered, items, onChange, topics = [] }: TechniqueSwitchesProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const [risky, setRisky] = useState<DeduplicationItem>();
  const riskDialog = useRef<SheetHandle>(null);
  const opacitySheet = useRef<TechniqueSheetHandle<number>>(null);
  const subtitleSheet = useRef<TechniqueSheetHandle<boolean>>(null);

  /** Asks for the details of a technique, starting from those in the list. */
  function refine({ name, opacity, has_subtitle }: DeduplicationItem, list: Items) {
    const itemName = LABELS[name] ?? name;
    const held = list.find((item) => item.name === name);
    const save = (changes: Partial<DeduplicationItem>) => onChange(changeItem(list, name, changes));
    if (opacity) {
      const onConfirm = (next: number) => save({ opacity: next });
      opacitySheet.current?.show({ itemName, defaultValue: held?.opacity ?? opacity, onConfirm });
    } else if (opacity === undefined && has_subtitle !== undefined) {
      const onConfirm = (next: boolean) => save({ has_subtitle: next });
      subtitleSheet.current?.show({ itemName, defaultValue: held?.has_subtitle ?? has_subtitle, onConfirm });
    }
  }
  /** One that is turned on starts with the service's own details, whatever was set before. */
  function turn(own: DeduplicationItem, isOn: boolean) {
    const next = changeItem(items, own.name, isOn ? { ...own, value: true } : { value: false });
    onChange(next);
    if (isOn) refine(own, next);
  }
  function press(own: DeduplicationItem, isOn: boolean) {
    if (!isOn || !RISKY.includes(own.name)) return turn(own, isOn);
    setRisky(own);
    riskDialog.current?.show();
  }

  return (
    <>
      <View style={styles.grid}>
        {offered.map((own) => {
          const label = LABELS[own.name];
          const isOn = items.some(({ name, value }) => name === own.name && value);
          const hasDetails = own.opacity !== undefined || own.has_subtitle !== undefined;
          return label ? (
            <TechniqueSwitch
              key={own.name}
              label={label}
              isOn={isOn}
              onPress={() => press(own, !isOn)}
              onRefine={isOn && hasDetails ? () => refine(own, items) : undefined}
            />
          ) : null;
        })}
      </View>
      {topics.length > 0 ? (
        <PressableDebounce
          accessibilityRole="button"
          style={styles.topics}
          onPress={() => copyText(topics.join('、'), '推荐话题已复制')}
        >
          <Text numberOfLines={2} style={[styles.topicText, { color: primaryTextColor }]}>
            推荐话题：{topics.join(' ')}
          </Text>
        </PressableDebounce>
      ) : null}
      <OpacityModal ref={opacitySheet} />
      <HasFramesModal ref={subtitleSheet} />
      <RiskDialog
        ref={riskDialog}
        onAccept={() => {
          if (risky) turn(risky, true);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  topics: { paddingVertical: sheetRpx(24) },
  topicText: { fontSize: sheetRpx(TEXT_SIZES.small), lineHeight: sheetRpx(38) },
});
