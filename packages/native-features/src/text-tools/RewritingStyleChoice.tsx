import AudioLines from 'lucide-react-native/icons/audio-lines';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import chosenPicture from '../assets/images/bg_dubbing.png';
import { BlockHeading } from '../components/BlockHeading';
import { OptionCell } from '../components/OptionCell';
import { getAiTextRewriteConfig } from '../components/pageConfig';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type RewritingStyleChoiceProps = {
  choices: readonly { id: string; name: string }[];
  chosen?: string;
  onChoose: (id: string) => void;
};

/** How a narration shall sound. */
export function RewritingStyleChoice({ choices, chosen, onChoose }: RewritingStyleChoiceProps) {
  const { styleOptionSelectedVariant, styleOptionSelectedBorderColor } = getAiTextRewriteConfig();
  const isFramed = styleOptionSelectedVariant === 'border';
  return (
    <View style={styles.choice}>
      <BlockHeading icon={AudioLines} title="选择解说风格" />
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {choices.map(({ id, name }) => {
          const isChosen = id === chosen;
          return (
            <OptionCell
              key={id}
              isChosen={isChosen}
              style={[
                styles.chip,
                isChosen && { borderColor: isFramed ? styleOptionSelectedBorderColor : 'transparent' },
              ]}
              onPress={() => onChoose(id)}
            >
              {isChosen && !isFramed ? <Picture source={chosenPicture} contentFit="fill" /> : null}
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
  choice: { gap: rpx(20) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(18) },
  // Three to a row.
  chip: {
    width: '31.5%',
    height: rpx(84),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(12),
  },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body) },
});
