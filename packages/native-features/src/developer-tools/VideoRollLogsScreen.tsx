/*
 * Shows the entries of the shared `useVideoRollLogStore` and lets a developer copy or clear them,
 * or switch the stress test. The button handlers stand outside the component and go to the store
 * directly, while the screen subscribes to it and redraws after their changes. The switch merely
 * sets a flag here; no album request starts from this screen.
 */
import { Stack } from 'expo-router';
import { FlatList, StyleSheet, View } from 'react-native';
import { copyText } from '../components/copyText';
import { EmptyState } from '../components/EmptyState';
import { Page } from '../components/Page';
import { PressableDebounce } from '../components/PressableDebounce';
import { SectionHeading } from '../components/SectionHeading';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { getLogsAsString, toTimeOfDay, useVideoRollLogStore } from '../media/album/videoRollLog';

/**
 * Reads the flag at the time of the press, not from a render. The screen still needs `logs`
 * afterwards, so this relies on `setState` merging the partial object into the state.
 */
function toggleStressTest() {
  const stressTestEnabled = !useVideoRollLogStore.getState().stressTestEnabled;
  useVideoRollLogStore.setState({ stressTestEnabled });
  showToast(`已${stressTestEnabled ? '开启' : '关闭'}并发200次相册请求`);
}

/**
 * Puts a new empty array in place rather than emptying the old one, so subscribers see a change.
 * The count drops to 0 and the list shows its empty state.
 */
function clearLogs() {
  useVideoRollLogStore.setState({ logs: [] });
  showToast('日志已清空');
}

/**
 * An empty log ends with a toast and leaves the clipboard alone. The text and the number in the
 * message come from the same `logs` array, so they agree even if entries arrive meanwhile.
 */
function copyLogs() {
  const { logs } = useVideoRollLogStore.getState();
  if (logs.length === 0) showToast('暂无日志可复制');
  else void copyText(getLogsAsString(logs), `已复制 ${logs.length} 条日志`);
}

/** 视频相册调试日志: the log of the video album, newest first. */
export function VideoRollLogsScreen() {
  // Without a selector the screen redraws on any change of the store, so new entries appear while
  // it is open.
  const { logs, stressTestEnabled } = useVideoRollLogStore();
  // `reverse` works in place, so the list reverses a copy; otherwise each render would turn the
  // store's own array around. Entries logged as 1, 2, 3 are listed as 3, 2, 1. Keys come from the
  // entry's id, not its position, which shifts whenever a new entry goes on top.
  return (
    <Page title="视频相册调试日志" source={null} color="#0D0E12">
      <Stack.Screen options={{ headerShown: false }} />
      <View style={styles.tools}>
        <SectionHeading
          title="并发200次相册请求"
          action={{
            text: stressTestEnabled ? '关闭' : '开启',
            color: stressTestEnabled ? COLORS.danger : undefined,
            onPress: toggleStressTest,
          }}
        />
        <Text style={styles.note}>{stressTestEnabled ? '已开启：进入相册弹窗后触发' : '已关闭'}</Text>
        <View style={styles.row}>
          <Text style={styles.count}>共 {logs.length} 条</Text>
          <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} onPress={clearLogs}>
            <Text style={styles.clear}>清空</Text>
          </PressableDebounce>
          <PressableDebounce accessibilityRole="button" hitSlop={rpx(20)} onPress={copyLogs}>
            <Text style={styles.copy}>一键复制</Text>
          </PressableDebounce>
        </View>
      </View>
      <FlatList
        data={[...logs].reverse()}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={20}
        contentContainerStyle={styles.list}
        ListEmptyComponent={<EmptyState title="暂无日志" hint="打开视频相册选择器后，操作步骤会记录在此" />}
        renderItem={({ item }) => (
          <View style={styles.log}>
            <Text style={styles.note}>{toTimeOfDay(item.timestamp)}</Text>
            <Text style={styles.step}>[{item.step}]</Text>
            <Text selectable style={styles.message}>
              {item.message}
              {'\n'}
              {JSON.stringify(item.data, null, 2)}
            </Text>
          </View>
        )}
      />
    </Page>
  );
}

/**
 * `flexGrow` in `list` stretches the content to the full height, which gives the empty state room.
 * `flex` in `count` pushes the two buttons to the right edge.
 */
const styles = StyleSheet.create({
  tools: { gap: rpx(8), paddingHorizontal: rpx(30) },
  note: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(40), paddingVertical: rpx(24) },
  count: { flex: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.body) },
  clear: { color: COLORS.danger, fontSize: rpx(TEXT_SIZES.body) },
  copy: { color: COLORS.good, fontSize: rpx(TEXT_SIZES.body) },
  list: { flexGrow: 1, gap: rpx(16), paddingHorizontal: rpx(30), paddingBottom: rpx(40) },
  log: {
    gap: rpx(4),
    padding: rpx(20),
    borderLeftWidth: rpx(6),
    borderLeftColor: COLORS.good,
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.panel,
  },
  step: { color: COLORS.accent, fontSize: rpx(TEXT_SIZES.small), fontWeight: 'bold' },
  message: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
});
