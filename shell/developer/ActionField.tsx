import { TextField } from 'native-features/src/account/TextField';
import { CloseIcon } from 'native-features/src/components/icons';
import { LinearButton } from 'native-features/src/components/LinearButton';
import { PressableDebounce } from 'native-features/src/components/PressableDebounce';
import { SectionHeading } from 'native-features/src/components/SectionHeading';
import { COLORS } from 'native-features/src/core/theme/designTokens';
import { rpx } from 'native-features/src/core/theme/rpx';
import { useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';

type ActionFieldProps = Pick<TextInputProps, 'placeholder' | 'keyboardType'> & {
  title: string;
  initialText?: string;
  button: string;
  /** Receives the trimmed text. */
  onSubmit: (text: string) => void;
};

/** A text field with a button that submits its text. */
export function ActionField({ title, initialText = '', button, onSubmit, ...input }: ActionFieldProps) {
  const [text, setText] = useState(initialText);
  return (
    <View style={styles.box}>
      <SectionHeading title={title} />
      <View>
        <TextField {...input} value={text} accessibilityLabel={title} style={styles.field} onChangeText={setText} />
        {text ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel={`清空${title}`}
            style={styles.clear}
            onPress={() => setText('')}
          >
            <CloseIcon width={rpx(60)} height={rpx(60)} color={COLORS.quietText} />
          </PressableDebounce>
        ) : null}
      </View>
      <LinearButton text={button} width="100%" onPress={() => onSubmit(text.trim())} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: rpx(20) },
  field: { paddingRight: rpx(100) },
  clear: { position: 'absolute', right: rpx(20), top: 0, bottom: 0, justifyContent: 'center' },
});
