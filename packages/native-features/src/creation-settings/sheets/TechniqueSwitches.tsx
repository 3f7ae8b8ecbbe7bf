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
  /** The available techniques with their default details. */
  offered: Items;
  /** The techniques with the user's settings. */
  items: Items;
  onChange: (items: Items) => void;
  topics?: readonly string[];
};

const LABELS: Record<string, string | undefined> = DeduplicationStrategyZh;
const RISKY = ['pause_popup_options', 'floating_popup_options'];

const changeItem = (items: Items, name: string, changes: Partial<DeduplicationItem>) =>
  items.map((item) => (item.name === name ? { ...item, ...changes } : item));

/** The packaging techniques with their switches and details. Changes apply at once. */
export function TechniqueSwitches({ offered, items, onChange, topics = [] }: TechniqueSwitchesProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const [riskyTechnique, setRiskyTechnique] = useState<DeduplicationItem>();
  const riskDialog = useRef<SheetHandle>(null);
  const opacitySheet = useRef<TechniqueSheetHandle<number>>(null);
  const subtitleSheet = useRef<TechniqueSheetHandle<boolean>>(null);

  /** Opens the sheet for the opacity or subtitles of a technique, if it has either. */
  function openDetails({ name, opacity, has_subtitle }: DeduplicationItem, list: Items) {
    const itemName = LABELS[name] ?? name;
    const item = list.find((other) => other.name === name);
    const save = (changes: Partial<DeduplicationItem>) => onChange(changeItem(list, name, changes));
    if (opacity) {
      const onConfirm = (next: number) => save({ opacity: next });
      opacitySheet.current?.show({ itemName, defaultValue: item?.opacity ?? opacity, onConfirm });
    } else if (opacity === undefined && has_subtitle !== undefined) {
      const onConfirm = (next: boolean) => save({ has_subtitle: next });
      subtitleSheet.current?.show({ itemName, defaultValue: item?.has_subtitle ?? has_subtitle, onConfirm });
    }
  }
  /** Turning a technique on resets its details to the defaults. */
  function setEnabled(technique: DeduplicationItem, isOn: boolean) {
    const next = changeItem(items, technique.name, isOn ? { ...technique, value: true } : { value: false });
    onChange(next);
    if (isOn) openDetails(technique, next);
  }
  function handlePress(technique: DeduplicationItem, isOn: boolean) {
    if (!isOn || !RISKY.includes(technique.name)) return setEnabled(technique, isOn);
    setRiskyTechnique(technique);
    riskDialog.current?.show();
  }

  return (
    <>
      <View style={styles.grid}>
        {offered.map((technique) => {
          const label = LABELS[technique.name];
          const isOn = items.some(({ name, value }) => name === technique.name && value);
          const hasDetails = technique.opacity !== undefined || technique.has_subtitle !== undefined;
          return label ? (
            <TechniqueSwitch
              key={technique.name}
              label={label}
              isOn={isOn}
              onPress={() => handlePress(technique, !isOn)}
              onOpenDetails={isOn && hasDetails ? () => openDetails(technique, items) : undefined}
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
          if (riskyTechnique) setEnabled(riskyTechnique, true);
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
