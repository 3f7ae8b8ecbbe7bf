import { StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type SegmentSwitchProps<Id> = {
  /** Undefined while they load: what lies below keeps its place. */
  segments?: readonly { id: Id; name: string }[];
  chosen: Id;
  /** Not called for the one that is chosen already. */
  onChoose: (id: Id) => void;
};

/** A few ways to do the same, side by side, one of them chosen. */
export const SegmentSwitch = <Id extends string | number>({ segments, chosen, onChoose }: SegmentSwitchProps<Id>) => (
  <View accessibilityRole={segments && 'tablist'} style={styles.bar}>
    {segments?.map(({ id, name }) => {
      const isChosen = id === chosen;
      return (
        <PressableDebounce
          key={id}
          accessibilityRole="tab"
          aria-selected={isChosen}
          style={[styles.segment, isChosen && styles.chosen]}
          onPress={() => isChosen || onChoose(id)}
        >
          <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosenName]}>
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
  chosen: { backgroundColor: 'rgba(255, 255, 255, 0.16)' },
  name: { textAlign: 'center', color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  chosenName: { color: COLORS.text, fontWeight: 'bold' },
});
