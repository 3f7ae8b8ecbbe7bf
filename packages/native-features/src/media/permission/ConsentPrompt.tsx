import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../components/CustomButton';
import { LinearButton } from '../../components/LinearButton';
import { ModalSheet } from '../../components/sheets/ModalSheet';
import { Text } from '../../components/Text';
import { getAppName } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** Asks whether the AI service may process the user's files. The back key means no. */
export function ConsentPrompt({ onDecide }: { onDecide: (hasAgreed: boolean) => void }) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.show(), []);

  return (
    <ModalSheet
      ref={sheet}
      title="授权提示"
      isQuestion
      showClose={false}
      hideOnPress={false}
      onHide={() => onDecide(false)}
    >
      <Text style={styles.text}>
        {getAppName()}将使用AI服务处理您选择的图片、视频和音频，仅用于制作您需要的作品。是否同意？
      </Text>
      <View style={styles.buttons}>
        <CustomButton text="不同意" width={rpx(270)} height={rpx(96)} onPress={() => onDecide(false)} />
        <LinearButton text="同意" width={rpx(270)} height={rpx(96)} onPress={() => onDecide(true)} />
      </View>
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1, color: COLORS.softText, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(48) },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: rpx(40) },
});
