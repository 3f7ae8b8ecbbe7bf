import { StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type SegmentSwitchProps<Id> = {
  /** Undefined while loading: the bar is empty, but keeps its height. */
  segments?: readonly { id: Id; name: string }[];
  selectedId: Id;
  /** Not called for the selected segment. */
  onSelect: (id: Id) => void;
};

export const SegmentSwitch = <Id extends string | number>({
  segments,
  selectedId,
  onSelect,
}: SegmentSwitchProps<Id>) => (
  <View accessibilityRole={segments && 'tablist'} style={styles.bar}>
    {segments?.map(({ id, name }) => {
      const isSelected = id === selectedId;
      return (
        <PressableDebounce
          key={id}
          accessibilityRole="tab"
          aria-selected={isSelected}
          style={[styles.segment, isSelected && styles.selected]}
          onPress={() => isSelected || onSelect(id)}
        >
          <Text numberOfLines={1} style={[styles.name, isSelected && styles.selectedName]}>
            {name}
          </Text>
        </PressableDebounce>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: rpx(76),
    flexDirection: 'row',
    padding: rpx(6),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  segment: {
    flex: 1,
    minHeight: rpx(64),
    justifyContent: 'center',
    paddingHorizontal: rpx(20),
    borderRadius: rpx(RADII.pill),
  },
  selected: { backgroundColor: 'rgba(255, 255, 255, 0.16)' },
  name: { textAlign: 'center', color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  selectedName: { color: COLORS.text, fontWeight: 'bold' },
});
