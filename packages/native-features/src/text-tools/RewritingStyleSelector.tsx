import AudioLines from 'lucide-react-native/icons/audio-lines';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import selectedBackground from '../assets/images/bg_dubbing.png';
import { BlockHeading } from '../components/BlockHeading';
import { OptionCell } from '../components/OptionCell';
import { getAiTextRewriteConfig } from '../components/pageConfig';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type RewritingStyleSelectorProps = {
  options: readonly { id: string; name: string }[];
  selectedId?: string;
  onSelect: (id: string) => void;
};

export function RewritingStyleSelector({ options, selectedId, onSelect }: RewritingStyleSelectorProps) {
  const { styleOptionSelectedVariant, styleOptionSelectedBorderColor } = getAiTextRewriteConfig();
  const hasBorder = styleOptionSelectedVariant === 'border';
  return (
    <View style={styles.section}>
      <BlockHeading icon={AudioLines} title="选择解说风格" />
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {options.map(({ id, name }) => {
          const isSelected = id === selectedId;
          return (
            <OptionCell
              key={id}
              isSelected={isSelected}
              style={[
                styles.chip,
                isSelected && { borderColor: hasBorder ? styleOptionSelectedBorderColor : 'transparent' },
              ]}
              onPress={() => onSelect(id)}
            >
              {isSelected && !hasBorder ? <Picture source={selectedBackground} contentFit="fill" /> : null}
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            </OptionCell>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: rpx(20) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(18) },
  // Three per row.
  chip: {
    width: '31.5%',
    height: rpx(84),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(12),
  },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body) },
});
