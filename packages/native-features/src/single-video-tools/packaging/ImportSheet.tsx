import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AiStatement } from '../../components/AiStatement';
import { Layer } from '../../components/layers/Layer';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { PackagingVideoImport } from './PackagingVideoImport';
import type { PackagingVideoInfo } from './packagingVideo';

type ImportSheetProps = { visible: boolean; onClose: () => void; onReady: (video: PackagingVideoInfo) => void };

/** Imports another video, in a full-screen sheet. */
export function ImportSheet({ visible, onClose, onReady }: ImportSheetProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Layer label="导入视频" isOpen={visible} motion="slide" onBack={onClose}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <PressableDebounce accessibilityRole="button" style={styles.cancel} onPress={onClose}>
          <Text style={styles.cancelText}>取消</Text>
        </PressableDebounce>
        <PackagingVideoImport style={styles.card} onReady={onReady}>
          <AiStatement />
        </PackagingVideoImport>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.page },
  cancel: { alignSelf: 'flex-end', height: rpx(88), justifyContent: 'center', paddingHorizontal: rpx(30) },
  cancelText: { fontSize: rpx(TEXT_SIZES.label), color: COLORS.text },
  card: { flex: 1 },
});
