import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet, View } from 'react-native';
import chosenCell from '../../assets/images/watermark/chosen_cell.webp';
import radio from '../../assets/images/watermark/ic_radio.webp';
import chosenRadio from '../../assets/images/watermark/ic_radio_selected.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { Choice } from '../sheets/ChoiceSheet';

type Kind<Value> = Choice<Value> & {
  /** Shows what it looks like. */
  img?: PictureProps['source'];
};

/** An option that comes in several kinds has the value of its first one. */
export type WatermarkOption<Value> = Choice<Value> & { config?: readonly Kind<Value>[] };

type WatermarkSelectorProps<Value> = {
  title: string;
  options: readonly WatermarkOption<Value>[];
  value: Value;
  onSelect: (value: Value) => void;
};

/** One choice about the watermark; below it, the kinds of the chosen option. */
export function WatermarkSelector<Value>({ title, options, value, onSelect }: WatermarkSelectorProps<Value>) {
  const chosen = options.find(
    (option) => option.value === value || option.config?.some((kind) => kind.value === value),
  );
  return (
    <View>
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.row}>
        <Text style={styles.title}>{title}</Text>
        {options.map((option) => (
          <PressableDebounce
            key={option.label}
            accessibilityRole="radio"
            aria-checked={option === chosen}
            hitSlop={rpx(8)}
            style={styles.option}
            onPress={() => onSelect(option.value)}
          >
            <Picture source={option === chosen ? chosenRadio : radio} style={styles.mark} />
            <Text style={[styles.label, option === chosen && styles.chosenLabel]}>{option.label}</Text>
          </PressableDebounce>
        ))}
      </View>
      {chosen?.config ? (
        <View accessibilityRole="radiogroup" accessibilityLabel={chosen.label} style={styles.kinds}>
          {chosen.config.map((kind) => (
            <PressableDebounce
              key={kind.label}
              accessibilityRole="radio"
              accessibilityLabel={kind.label}
              aria-checked={kind.value === value}
              style={styles.kind}
              onPress={() => onSelect(kind.value)}
            >
              {kind.value === value ? <Picture source={chosenCell} contentFit="fill" /> : null}
              {kind.img ? (
                <Picture source={kind.img} style={styles.sample} />
              ) : (
                <Text numberOfLines={1} style={styles.label}>
                  {kind.label}
                </Text>
              )}
            </PressableDebounce>
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: rpx(96), flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: rpx(TEXT_SIZES.label), color: COLORS.text },
  option: { width: rpx(212), height: '100%', flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  mark: { width: rpx(40), height: rpx(40) },
  label: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.softText },
  chosenLabel: { color: COLORS.text },
  kinds: { flexDirection: 'row', gap: rpx(16), paddingBottom: rpx(20) },
  kind: {
    flex: 1,
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  sample: { width: rpx(180), height: rpx(56) },
});
