import { Pressable, StyleSheet, Text } from 'react-native';

/** Replaces a web page that could not be loaded. */
export const LoadFailed = ({ onRetry }: { onRetry: () => void }) => (
  <Pressable accessibilityRole="button" style={[StyleSheet.absoluteFill, styles.page]} onPress={onRetry}>
    <Text style={styles.title}>网页打不开</Text>
    <Text style={styles.hint}>请检查网络，点击重试</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: '#121212' },
  title: { color: '#fff', fontSize: 17 },
  hint: { color: '#ffffff99', fontSize: 14 },
});
