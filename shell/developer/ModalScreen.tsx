import { router } from 'expo-router';
import { Text } from 'native-features/src/components/Text';
import { COLORS, TEXT_SIZES } from 'native-features/src/core/theme/designTokens';
import { rpx } from 'native-features/src/core/theme/rpx';
import { Pressable, StyleSheet, View } from 'react-native';

/** A page for testing how the phone shows a modal. */
export const ModalScreen = () => (
  <View style={styles.page}>
    <Text style={styles.title}>This is a modal</Text>
    <Pressable accessibilityRole="link" style={styles.link} onPress={() => router.dismissTo('/')}>
      <Text style={styles.linkText}>Go to home screen</Text>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20, backgroundColor: COLORS.page },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.headline), fontWeight: 'bold' },
  link: { marginTop: 15, paddingVertical: 15 },
  linkText: { color: COLORS.accent, fontSize: rpx(TEXT_SIZES.heading) },
});
