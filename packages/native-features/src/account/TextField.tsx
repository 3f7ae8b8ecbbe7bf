import { type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type TextFieldProps = TextInputProps & { ref?: Ref<TextInputInstance>; isWrong?: boolean };

export const FIELD_COLORS = { fill: 'rgba(255, 255, 255, 0.08)', focused: COLORS.highlight, wrong: COLORS.danger };

/** A large single-line input. */
export function TextField({ isWrong = false, style, ...input }: TextFieldProps) {
  const [isFocused, setFocused] = useState(false);
  return (
    <TextInput
      placeholderTextColor={COLORS.dimText}
      selectionColor={FIELD_COLORS.focused}
      autoCorrect={false}
      autoCapitalize="none"
      {...input}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={[styles.field, isFocused && styles.focused, isWrong && styles.wrong, style]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    height: rpx(108),
    paddingHorizontal: rpx(36),
    paddingVertical: 0,
    borderRadius: rpx(RADII.panel),
    borderWidth: rpx(3),
    borderColor: 'transparent',
    backgroundColor: FIELD_COLORS.fill,
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.title),
  },
  focused: { borderColor: FIELD_COLORS.focused },
  wrong: { borderColor: FIELD_COLORS.wrong },
});
