import type { ErrorBoundaryProps } from 'expo-router';
import { Header } from 'native-features/src/components/Header';
import { ViewContainer } from 'native-features/src/components/ViewContainer';
import { rpx } from 'native-features/src/core/theme/rpx';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { Component, type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

/** Takes the place of a page that broke. The rest of the app goes on. */
export function PageError({ error, retry }: ErrorBoundaryProps) {
  // Only browsers load the code of a page when it opens. They don't ask a second time before the app starts anew.
  const isOutOfReach = error.name === 'AsyncRequireError';
  const openAgain = () => (isOutOfReach && navigator.onLine ? window.location.reload() : retry());
  useEffect(() => {
    crashReports.captureException(error, {});
  }, [error]);

  return (
    <ViewContainer style={styles.page}>
      <Header />
      <View style={styles.middle}>
        <Text style={styles.text}>{isOutOfReach ? '页面打不开，请检查网络' : '页面出错了'}</Text>
        <Pressable accessibilityRole="button" onPress={openAgain} style={styles.button}>
          <Text style={styles.text}>重新打开</Text>
        </Pressable>
      </View>
    </ViewContainer>
  );
}

type Children = { children: ReactNode };

/** Around groups of pages: what breaks before a page is reached would take the whole app with it. */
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
