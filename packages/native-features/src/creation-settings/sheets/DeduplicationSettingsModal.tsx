import { type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { copyText } from '../../components/copyText';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { DeduplicationItem } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { DeduplicationStrategyZh } from '../../core/taskTypes';
import { toConfirmedItems, toPackagingDraft, turnTechnique } from '../deduplicationOptions';
import { HasFramesModal } from './HasFramesModal';
import { OpacityModal } from './OpacityModal';
import { OptionSheet } from './OptionSheet';
import { RiskDialog } from './RiskDialog';
import type { RefinementHandle } from './refinement';
import { sheetRpx } from './sheetRpx';
import { TechniqueSwitch } from './TechniqueSwitch';

type DeduplicationSettingsModalProps = {
  ref?: Ref<SheetHandle>;
  /** What the tool offers. */
  defaultData: readonly DeduplicationItem[];
  /** What the user confirmed last; empty at first. */
  deduplication: readonly DeduplicationItem[];
  setDeduplication: (items: DeduplicationItem[]) => void;
  recommendTopicType?: readonly string[] | null;
};

const LABELS: Record<string, string | undefined> = DeduplicationStrategyZh;
const RISKY = ['pause_popup_options', 'floating_popup_options'];

/** The packaging techniques of a task, each with its switch. */
export function DeduplicationSettingsModal({
  ref,
  defaultData,
  deduplication,
  setDeduplication,
  recommendTopicType,
}: DeduplicationSettingsModalProps) {
  const load = () => toPackagingDraft(deduplication.length > 0 ? deduplication : defaultData);
  const [draft, setDraft] = useState(load);
  const [riskyItem, setRiskyItem] = useState<DeduplicationItem | null>(null);
  const riskDialog = useRef<SheetHandle>(null);
  const opacitySheet = useRef<RefinementHandle<number>>(null);
  const subtitleSheet = useRef<RefinementHandle<boolean>>(null);

  /** Asks for the details of a technique, starting from those given. */
  function refine({ name }: DeduplicationItem, opacity?: number, hasSubtitle?: boolean) {
    const itemName = LABELS[name] ?? name;
    if (opacity !== undefined) {
      if (opacity === 0) return;
      const onConfirm = (next: number) =>
        setDraft((current) => ({ ...current, opacities: { ...current.opacities, [name]: next } }));
      opacitySheet.current?.show({ itemName, defaultValue: opacity, onConfirm });
    } else if (hasSubtitle !== undefined) {
      const onConfirm = (next: boolean) =>
        setDraft((current) => ({ ...current, subtitles: { ...current.subtitles, [name]: next } }));
      subtitleSheet.current?.show({ itemName, defaultValue: hasSubtitle, onConfirm });
    }
  }
  function turn(item: DeduplicationItem, isOn: boolean) {
    setDraft(turnTechnique(draft, item, isOn));
    if (isOn) refine(item, item.opacity, item.has_subtitle);
  }
  function press(item: DeduplicationItem) {
    const isOn = !draft.switches[item.name];
    if (!isOn || !RISKY.includes(item.name)) return turn(item, isOn);
    setRiskyItem(item);
    riskDialog.current?.show();
  }
  function confirm() {
    const items = toConfirmedItems(draft, defaultData, deduplication);
    if (items) setDeduplication(items);
  }

  return (
    <>
      <OptionSheet ref={ref} title="青梧独家智能包装策略" onOpen={() => setDraft(load())} onConfirm={confirm}>
        <View style={styles.grid}>
          {defaultData.map((item) => {
            const { name, opacity, has_subtitle } = item;
            const label = LABELS[name];
            const isOn = draft.switches[name] ?? false;
            const hasDetails = opacity !== undefined || has_subtitle !== undefined;
            return label ? (
              <TechniqueSwitch
                key={name}
                label={label}
                isOn={isOn}
                onPress={() => press(item)}
                onRefine={
                  isOn && hasDetails
                    ? () =>
                        refine(
                          item,
                          opacity && (draft.opacities[name] ?? opacity),
                          draft.subtitles[name] ?? has_subtitle,
                        )
                    : undefined
                }
              />
            ) : null;
          })}
        </View>
        {recommendTopicType?.length ? (
          <PressableDebounce
            accessibilityRole="button"
            style={styles.topics}
            onPress={() => copyText(recommendTopicType.join('、'), '推荐话题已复制')}
          >
            <Text numberOfLines={2} style={styles.topicText}>
              {`推荐话题：${recommendTopicType.join(' ')}`}
            </Text>
          </PressableDebounce>
        ) : null}
      </OptionSheet>
      <OpacityModal ref={opacitySheet} />
      <HasFramesModal ref={subtitleSheet} />
      <RiskDialog
        ref={riskDialog}
        onAccept={() => {
          if (riskyItem) turn(riskyItem, true);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginHorizontal: sheetRpx(40),
  },
  topics: { marginTop: sheetRpx(20), marginHorizontal: sheetRpx(40), paddingVertical: sheetRpx(16) },
  topicText: { fontSize: sheetRpx(26), lineHeight: sheetRpx(38), color: '#97A0A7' },
});
