import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { Input } from '../../components/Input';
import { PressableDebounce } from '../../components/PressableDebounce';
import { SuggestedTexts } from '../../components/SuggestedTexts';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { FieldTitle } from './FieldTitle';
import type { TemplateTextField } from './templateForm';
import { templateRpx } from './templateRpx';

type TextFieldProps = { field: TemplateTextField; onChange: (text: string) => void };

/** Grows with its text up to a maximum height, then scrolls. */
export const TextField = ({ field, onChange }: TextFieldProps) => {
  const { title, required, value, recommend_values = [] } = field;
  const placeholder = field.placeholder || `请输入${title}`;
  return (
    <View>
      <FieldTitle title={title} required={required}>
        {value ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel="清空输入内容"
            hitSlop={templateRpx(24)}
            style={styles.clearButton}
            onPress={() => onChange('')}
          >
            <X size={templateRpx(32)} color={COLORS.quietText} />
          </PressableDebounce>
        ) : null}
      </FieldTitle>
      <View style={styles.box}>
        {/* This invisible text sets the height, as text areas in browsers do not grow with their text. */}
        <Text aria-hidden style={[styles.text, styles.invisible]}>
          {`${value || placeholder}\u200B`}
        </Text>
        <Input
          multiline
          value={value}
          placeholder={placeholder}
          accessibilityLabel={title}
          style={[StyleSheet.absoluteFill, styles.text]}
          onChangeText={onChange}
        />
      </View>
      <SuggestedTexts texts={recommend_values} onSelect={onChange} style={styles.suggestions} />
    </View>
  );
};

const styles = StyleSheet.create({
  box: {
    minHeight: templateRpx(82),
    maxHeight: templateRpx(300),
    borderRadius: templateRpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  text: {
    paddingHorizontal: templateRpx(24),
    paddingVertical: templateRpx(20),
    color: COLORS.text,
    fontSize: templateRpx(TEXT_SIZES.body),
    lineHeight: templateRpx(42),
    textAlignVertical: 'top',
  },
  invisible: { opacity: 0 },
  clearButton: { height: templateRpx(42), justifyContent: 'center', marginRight: templateRpx(10) },
  suggestions: { marginTop: templateRpx(18) },
});
