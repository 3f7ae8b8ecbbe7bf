import { LoadingIndicator } from 'native-features/src/components/loading/LoadingIndicator';
import { rpx } from 'native-features/src/core/theme/rpx';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Most pages load faster, and the indicator would only flicker. */
const INDICATOR_DELAY_MS = 400;

/** Shown in browsers while the code of a page loads. metro.config.js puts it in place of the router's own fallback. */
export function SuspenseFallback() {
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), INDICATOR_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.page}>{isVisible ? <LoadingIndicator style={styles.indicator} /> : null}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  indicator: { width: rpx(120), height: rpx(120) },
});
