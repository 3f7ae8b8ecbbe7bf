import isEqual from 'fast-deep-equal';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DeduplicationItem } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { mergeTechniques } from '../deduplicationOptions';
import { OptionSheet } from './OptionSheet';
import { sheetRpx } from './sheetRpx';
import { TechniqueSwitches } from './TechniqueSwitches';

type DeduplicationSettingsModalProps = {
  ref?: Ref<SheetHandle>;
  /** The techniques that the tool offers, with their default settings. */
  defaultData: readonly DeduplicationItem[];
  /** The confirmed settings. Empty at first. */
  deduplication: readonly DeduplicationItem[];
  setDeduplication: (items: readonly DeduplicationItem[]) => void;
  recommendTopicType?: readonly string[];
};

/** Sets which packaging techniques a task uses. */
export function DeduplicationSettingsModal({
  ref,
  defaultData,
  deduplication,
  setDeduplication,
  recommendTopicType,
}: DeduplicationSettingsModalProps) {
  const getInitialItems = () => mergeTechniques(deduplication, defaultData);
  const [items, setItems] = useState<readonly DeduplicationItem[]>(getInitialItems);
  return (
    <OptionSheet
      ref={ref}
      title="青梧独家智能包装策略"
      onOpen={() => setItems(getInitialItems())}
      onConfirm={() => {
        if (!isEqual(items, deduplication)) setDeduplication(items);
      }}
    >
      <View style={styles.content}>
        <TechniqueSwitches offered={defaultData} items={items} onChange={setItems} topics={recommendTopicType} />
      </View>
    </OptionSheet>
  );
}

const styles = StyleSheet.create({ content: { marginHorizontal: sheetRpx(40) } });
