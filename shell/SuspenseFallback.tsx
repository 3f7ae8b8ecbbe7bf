import { LoadingIndicator } from 'native-features/src/components/loading/LoadingIndicator';
import { rpx } from 'native-features/src/core/theme/rpx';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Most pages come sooner, and would only flicker. */
const PATIENCE_MS = 400;

/** For browsers, which fetch the code of a page when it first opens. The router finds it through metro.config.js. */
export function SuspenseFallback() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.page}>{isLate ? <LoadingIndicator style={styles.sign} /> : null}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  sign: { width: rpx(120), height: rpx(120) },
});
