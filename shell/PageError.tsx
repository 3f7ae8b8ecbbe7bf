import type { ErrorBoundaryProps } from 'expo-router';
import { Header } from 'native-features/src/components/Header';
import { ViewContainer } from 'native-features/src/components/ViewContainer';
import { rpx } from 'native-features/src/core/theme/rpx';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { Component, type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

/** Replaces a page that has thrown an error. The rest of the app keeps working. */
export function PageError({ error, retry }: ErrorBoundaryProps) {
  // Browsers load the code of a page when it opens. After a failure they don't request it again until the app reloads.
  const isCodeMissing = error.name === 'AsyncRequireError';
  const reopen = () => (isCodeMissing && navigator.onLine ? window.location.reload() : retry());
  useEffect(() => {
    crashReports.captureException(error, {});
  }, [error]);

  return (
    <ViewContainer style={styles.page}>
      <Header />
      <View style={styles.middle}>
        <Text style={styles.text}>{isCodeMissing ? '页面打不开，请检查网络' : '页面出错了'}</Text>
        <Pressable accessibilityRole="button" onPress={reopen} style={styles.button}>
          <Text style={styles.text}>重新打开</Text>
        </Pressable>
      </View>
    </ViewContainer>
  );
}

type Children = { children: ReactNode };

/** Wraps groups of pages. Otherwise an error in the layout of a group would crash the whole app. */
export class PageErrorBoundary extends Component<Children, { error?: Error }> {
  static getDerivedStateFromError = (error: Error) => ({ error });
  state: { error?: Error } = {};

  render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    return <PageError error={error} retry={async () => this.setState({ error: undefined })} />;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#121212' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(40), paddingBottom: rpx(200) },
  text: { color: '#fff', fontSize: rpx(30) },
  button: { paddingHorizontal: rpx(60), paddingVertical: rpx(22), borderRadius: rpx(44), backgroundColor: '#303136' },
});
