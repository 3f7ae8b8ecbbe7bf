import { StyleSheet, TextInput, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { Text } from '../Text';

const MAX_LENGTH = 20;

type NameFieldProps = {
  name: string;
  placeholder: string;
  autoFocus?: boolean;
  onChange: (name: string) => void;
};

/** What something of the user's own is called. */
export const NameField = ({ name, placeholder, autoFocus, onChange }: NameFieldProps) => (
  <View style={styles.field}>
    <TextInput
      autoFocus={autoFocus}
      value={name}
      onChangeText={onChange}
      maxLength={MAX_LENGTH}
      placeholder={placeholder}
      placeholderTextColor={COLORS.dimText}
      returnKeyType="done"
      allowFontScaling={false}
      accessibilityLabel={placeholder}
      style={styles.input}
    />
    <Text style={styles.counter}>
      {name.length}/{MAX_LENGTH}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    height: rpx(96),
    paddingHorizontal: rpx(28),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.body),
  },
  counter: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.badge) },
});
