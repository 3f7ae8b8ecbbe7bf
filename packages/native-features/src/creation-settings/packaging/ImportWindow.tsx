import { Window } from 'platform/src/window/Window';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OverlayHost } from '../../components/overlays/overlays';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getAiStatement } from '../../core/aiStatement';
import { rpx } from '../../core/rpx';
import { PackagingVideoImport } from '../../single-video-tools/PackagingVideoImport';
import type { PackagingVideoInfo } from './packagingVideo';

type ImportWindowProps = { visible: boolean; onClose: () => void; onReady: (video: PackagingVideoInfo) => void };

/** Brings in another video, over the whole screen. */
export function ImportWindow({ visible, onClose, onReady }: ImportWindowProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Window visible={visible} animation="slide" onRequestClose={onClose}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <PressableDebounce accessibilityRole="button" style={styles.cancel} onPress={onClose}>
          <Text style={styles.cancelText}>取消</Text>
        </PressableDebounce>
        <PackagingVideoImport style={styles.card} onReady={onReady}>
          <Text style={styles.statement}>{`声明：\n${getAiStatement()}`}</Text>
        </PackagingVideoImport>
      </View>
      {visible ? <OverlayHost /> : null}
    </Window>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#121212' },
  cancel: { alignSelf: 'flex-end', height: rpx(88), justifyContent: 'center', paddingHorizontal: rpx(30) },
  cancelText: { fontSize: rpx(30), color: '#fff' },
  card: { flex: 1 },
  statement: { paddingVertical: rpx(32), fontSize: rpx(24), lineHeight: rpx(40), color: '#97A0A7' },
});
