import isEqual from 'fast-deep-equal';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DeduplicationItem } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { listTechniques } from '../deduplicationOptions';
import { OptionSheet } from './OptionSheet';
import { sheetRpx } from './sheetRpx';
import { TechniqueSwitches } from './TechniqueSwitches';

type DeduplicationSettingsModalProps = {
  ref?: Ref<SheetHandle>;
  /** What the tool offers. */
  defaultData: readonly DeduplicationItem[];
  /** What the user confirmed last; empty at first. */
  deduplication: readonly DeduplicationItem[];
  setDeduplication: (items: readonly DeduplicationItem[]) => void;
  recommendTopicType?: readonly string[];
};

/** The packaging techniques of a task, each with its switch. */
export function DeduplicationSettingsModal({
  ref,
  defaultData,
  deduplication,
  setDeduplication,
  recommendTopicType,
}: DeduplicationSettingsModalProps) {
  const load = () => listTechniques(deduplication, defaultData);
  const [items, setItems] = useState<readonly DeduplicationItem[]>(load);
  return (
    <OptionSheet
      ref={ref}
      title="青梧独家智能包装策略"
      onOpen={() => setItems(load())}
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
