import { Text } from 'native-features/src/components/Text';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

const DEFAULT_REASON =
  '当您下载任务码到相册、保存邀请好友海报、保存图文素材和手动上传头像等场景需要访问存储权限和相册权限';

/** Explains why a page needs the album while the system's permission dialog is open. */
export function PermissionTip({ text }: { text: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View accessibilityLiveRegion="polite" style={[styles.layer, { paddingTop: top }]}>
      <View style={styles.panel}>
        <Text style={styles.title}>权限使用说明</Text>
        <Text style={styles.reason}>{text || DEFAULT_REASON}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  panel: {
    minHeight: 120,
    gap: 8,
    padding: 20,
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    backgroundColor: '#fff',
  },
  title: { color: '#222', fontSize: 20, fontWeight: 'bold', textAlign: 'center' },
  reason: { color: '#222', fontSize: 14, lineHeight: 21 },
});
