import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet, View } from 'react-native';
import selectedBackground from '../../assets/images/watermark/chosen_cell.webp';
import radio from '../../assets/images/watermark/ic_radio.webp';
import selectedRadio from '../../assets/images/watermark/ic_radio_selected.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { Choice } from '../sheets/ChoiceSheet';

type Variant<Value> = Choice<Value> & {
  /** A preview, shown instead of the label. */
  img?: PictureProps['source'];
};

/** `config`: the variants of the option. The option's own value selects the first variant. */
export type WatermarkOption<Value> = Choice<Value> & { config?: readonly Variant<Value>[] };

type WatermarkSelectorProps<Value> = {
  title: string;
  options: readonly WatermarkOption<Value>[];
  value: Value;
  onSelect: (value: Value) => void;
};

/** A setting of the watermark. The variants of the selected option are shown below. */
export function WatermarkSelector<Value>({ title, options, value, onSelect }: WatermarkSelectorProps<Value>) {
  const selected = options.find(
    (option) => option.value === value || option.config?.some((variant) => variant.value === value),
  );
  return (
    <View>
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.row}>
        <Text style={styles.title}>{title}</Text>
        {options.map((option) => (
          <PressableDebounce
            key={option.label}
            accessibilityRole="radio"
            aria-checked={option === selected}
            hitSlop={rpx(8)}
            style={styles.option}
            onPress={() => onSelect(option.value)}
          >
            <Picture source={option === selected ? selectedRadio : radio} style={styles.radio} />
            <Text style={[styles.label, option === selected && styles.selectedLabel]}>{option.label}</Text>
          </PressableDebounce>
        ))}
      </View>
      {selected?.config ? (
        <View accessibilityRole="radiogroup" accessibilityLabel={selected.label} style={styles.variants}>
          {selected.config.map((variant) => (
            <PressableDebounce
              key={variant.label}
              accessibilityRole="radio"
              accessibilityLabel={variant.label}
              aria-checked={variant.value === value}
              style={styles.variant}
              onPress={() => onSelect(variant.value)}
            >
              {variant.value === value ? <Picture source={selectedBackground} contentFit="fill" /> : null}
              {variant.img ? (
                <Picture source={variant.img} style={styles.preview} />
              ) : (
                <Text numberOfLines={1} style={styles.label}>
                  {variant.label}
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
  radio: { width: rpx(40), height: rpx(40) },
  label: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.softText },
  selectedLabel: { color: COLORS.text },
  variants: { flexDirection: 'row', gap: rpx(16), paddingBottom: rpx(20) },
  variant: {
    flex: 1,
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  preview: { width: rpx(180), height: rpx(56) },
});
