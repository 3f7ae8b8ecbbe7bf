import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { Input } from '../../components/Input';
import { PressableDebounce } from '../../components/PressableDebounce';
import { SuggestedTexts } from '../../components/SuggestedTexts';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look/look';
import { FieldTitle } from './FieldTitle';
import type { TemplateTextField } from './templateForm';
import { rpx } from './templateRpx';

type TextFieldProps = { field: TemplateTextField; onChange: (text: string) => void };

/** Grows with its text up to some lines, which then scroll. */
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
            hitSlop={rpx(24)}
            style={styles.clear}
            onPress={() => onChange('')}
          >
            <X size={rpx(32)} color={COLORS.quietText} />
          </PressableDebounce>
        ) : null}
      </FieldTitle>
      <View style={styles.box}>
        {/* An unseen copy gives the box its height: a browser's text area has none of its own. */}
        <Text aria-hidden style={[styles.text, styles.copy]}>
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
      <SuggestedTexts texts={recommend_values} onChoose={onChange} style={styles.suggestions} />
    </View>
  );
};

const styles = StyleSheet.create({
  box: {
    minHeight: rpx(82),
    maxHeight: rpx(300),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  text: {
    paddingHorizontal: rpx(24),
    paddingVertical: rpx(20),
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(42),
    textAlignVertical: 'top',
  },
  copy: { opacity: 0 },
  clear: { height: rpx(42), justifyContent: 'center', marginRight: rpx(10) },
  suggestions: { marginTop: rpx(18) },
});
