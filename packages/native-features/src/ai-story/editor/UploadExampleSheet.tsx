import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import example from '../../assets/images/ai-story/story-upload-example.webp';
import { AppPicture } from '../../components/AppPicture';
import { SuccessIcon } from '../../components/icons';
import { LinearButton } from '../../components/LinearButton';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';

const TIPS = ['请尽量上传白底或纯色底主体，生成效果更佳', '每张图最多只能有一个参考主体'];

/** Which pictures films come out best with. */
export function UploadExampleSheet({ ref }: { ref?: Ref<SheetHandle> }) {
  const sheet = useRef<SheetHandle>(null);
  const hide = () => sheet.current?.hide();
  useImperativeHandle(ref, () => ({ show: () => sheet.current?.show(), hide }));
  return (
    <BottomSheet ref={sheet} title="上传示例">
      <View style={styles.body}>
        <AppPicture source={example} style={styles.picture} />
        {TIPS.map((tip) => (
          <View key={tip} style={styles.tip}>
            <SuccessIcon width={rpx(32)} height={rpx(32)} color={COLORS.good} />
            <Text style={styles.text}>{tip}</Text>
          </View>
        ))}
        <LinearButton text="知道了" width="100%" style={styles.action} onPress={hide} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  body: { gap: rpx(16), paddingHorizontal: rpx(30), paddingBottom: rpx(24) },
  picture: { alignSelf: 'center', width: rpx(376), height: rpx(376), marginBottom: rpx(20) },
  tip: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  text: { flex: 1, color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42) },
  action: { marginTop: rpx(24) },
});
