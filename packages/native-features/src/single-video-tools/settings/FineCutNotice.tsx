import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { Layer } from '../../components/layers/Layer';
import { Text } from '../../components/Text';
import { storage } from '../../core/storage/keyValueStores';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

const SHOWN_KEY = 'highMixJinModalShow';

/** Returns true only once per phone. */
export function shouldShowFineCutNotice() {
  const store = storage('highMixdeclare', 'appData');
  const isFirstCall = !store.getString(SHOWN_KEY);
  if (isFirstCall) store.set(SHOWN_KEY, '1');
  return isFirstCall;
}

/** Explains what the user has to do for a fine cut. */
export const FineCutNotice = ({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) => (
  <Layer isOpen={isOpen} kind="question" onBack={onClose}>
    <View style={styles.backdrop}>
      <View style={styles.box}>
        <Text accessibilityRole="header" style={styles.title}>
          精剪说明
        </Text>
        <Text style={styles.text}>
          1、选择精剪需要您在角色设置环节手动设置剧中角色名称；{'\n'}
          2、准确填写角色名称有助于生成更好的高燃混剪视频哟！
        </Text>
        <LinearButton text="我知道了" width="100%" onPress={onClose} />
      </View>
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.scrim },
  box: { width: rpx(630), gap: rpx(32), padding: rpx(40), borderRadius: rpx(RADII.panel), backgroundColor: '#fff' },
  title: { fontSize: rpx(TEXT_SIZES.title), fontWeight: 'bold', textAlign: 'center', color: COLORS.page },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(46), color: COLORS.page },
});
