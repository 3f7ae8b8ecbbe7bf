import { Text } from 'native-features/src/components/Text';
import { COLORS, RADII, TEXT_SIZES } from 'native-features/src/core/theme/designTokens';
import { rpx } from 'native-features/src/core/theme/rpx';
import { codeUpdates } from 'platform/src/codeUpdates/codeUpdates';
import { buildInfo } from 'platform/src/device/buildInfo';
import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { getUpdateSmokeState, subscribeUpdateSmokeState } from '../startUp/codeUpdateState';

/** Test updates change this text, to show that they have arrived. */
const VISUAL_MARKER = 'BASE';

function describeStatus(currentHash: string, downloadedHash: string, markedHash: string) {
  if (downloadedHash && downloadedHash !== currentHash) return `已下载，待重启：${downloadedHash}`;
  if (!currentHash) return '当前运行母包，等待下载测试版本';
  return markedHash === currentHash ? '启动确认：已自动标记成功' : '启动确认：本进程尚未收到成功标记';
}

/** Shows testers whether the installed code runs, or an update. */
export function HotUpdateSmokeStatus() {
  const { downloadedHash, markedHash, error } = useSyncExternalStore(subscribeUpdateSmokeState, getUpdateSmokeState);
  const { currentHash } = codeUpdates;
  const packageVersion = buildInfo.appVersionName;
  const state = { packageVersion, currentHash, visualMarker: VISUAL_MARKER, downloadedHash, markedHash, error };
  const filledEntries = Object.entries(state).filter(([, value]) => value);
  return (
    <>
      <View style={styles.card}>
        <Text style={styles.heading}>热更新验收 · {currentHash ? '热更新版本' : '母包'}</Text>
        <Text style={styles.line}>当前界面标识</Text>
        <Text selectable style={styles.marker}>
          {VISUAL_MARKER}
        </Text>
        <Text style={styles.line}>母包版本：{packageVersion || '未读取'}</Text>
        <Text style={styles.line}>当前 hash：{currentHash || 'package'}</Text>
        <Text style={styles.line}>{describeStatus(currentHash, downloadedHash, markedHash)}</Text>
        {error ? <Text style={styles.error}>更新错误：{error}</Text> : null}
      </View>
      <Text selectable style={styles.line}>
        热更新服务版本：{currentHash || 'package'}
      </Text>
      <Text selectable style={styles.line}>
        {JSON.stringify({ release: true, ...Object.fromEntries(filledEntries) })}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: rpx(8), padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  heading: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), fontWeight: 'bold' },
  line: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
  marker: { color: COLORS.accent, fontSize: rpx(TEXT_SIZES.headline), fontWeight: 'bold' },
  error: {
    alignSelf: 'flex-start',
    padding: rpx(12),
    borderRadius: rpx(RADII.badge),
    backgroundColor: '#C62828',
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.small),
  },
});
