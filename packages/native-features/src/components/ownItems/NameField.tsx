import { StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { Input } from '../Input';
import { Text } from '../Text';

/** Characters. */
export const NAME_LIMIT = 20;

type NameFieldProps = {
  name: string;
  placeholder: string;
  /** Characters. */
  limit?: number;
  autoFocus?: boolean;
  onChange: (name: string) => void;
  /** The keyboard's own key for it. */
  onSubmit?: () => void;
};

/** What something of the user's own is called. */
export const NameField = ({ name, placeholder, limit = NAME_LIMIT, autoFocus, onChange, onSubmit }: NameFieldProps) => (
  <View style={styles.field}>
    <Input
      autoFocus={autoFocus}
      value={name}
      onChangeText={onChange}
      maxLength={limit}
      placeholder={placeholder}
      returnKeyType="done"
      onSubmitEditing={onSubmit}
      accessibilityLabel={placeholder}
      style={styles.input}
    />
    <Text style={styles.counter}>
      {name.length}/{limit}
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
  },
  counter: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.badge) },
});
