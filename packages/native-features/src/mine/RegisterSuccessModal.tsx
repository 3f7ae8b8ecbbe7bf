import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { SuccessIcon } from '../components/icons';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import { Text } from '../components/Text';
import { getAppName, getDialogsConfig, useNativeFeaturesTheme } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { BRAND_GRADIENT, COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const BRAND_BUTTON = { primaryGradient: BRAND_GRADIENT, primaryTextColor: COLORS.text };

type RegisterSuccessModalProps = {
  ref?: Ref<SheetHandle>;
  /** The user entered the invitation code on the 我的 page, not at the first login. */
  isMine: boolean;
};

/** Welcomes a user who has entered an invitation code. */
export function RegisterSuccessModal({ ref, isMine }: RegisterSuccessModalProps) {
  const { sheet } = useForwardedSheet(ref);

  const theme = useNativeFeaturesTheme();
  const { ModalSheet2Component: ConfiguredSheet, normalBackgroundSource } = getDialogsConfig();
  const { primaryGradient, primaryTextColor } = ConfiguredSheet ? theme.button : BRAND_BUTTON;
  const Sheet = ConfiguredSheet ?? ModalSheet;

  return (
    <Sheet
      ref={sheet}
      showClose={false}
      hideOnPress={false}
      exposeChildrenToAccessibility
      backgroundImage={normalBackgroundSource}
      contentContainerStyle={styles.box}
    >
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {isMine ? '恭喜您' : '注册成功'}
        </Text>
        <Text style={styles.text}>
          {isMine
            ? '快去创作属于你的爆款视频吧！'
            : `恭喜您成为${getAppName()}的一员！\n赶快开始创作您的第一个视频吧！`}
        </Text>
        <LinearButton
          width={rpx(520)}
          height={rpx(88)}
          hitSlop={rpx(10)}
          colors={primaryGradient}
          locations={[0, 0.5, 1]}
          renderRight={() => (
            <View style={styles.label}>
              <SuccessIcon width={rpx(46)} height={rpx(46)} color={primaryTextColor} />
              <Text style={[styles.labelText, { color: primaryTextColor }]}>我知道了</Text>
            </View>
          )}
          onPress={() => sheet.current?.hide()}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  box: { height: 'auto', minHeight: rpx(400) },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(40) },
  title: { color: COLORS.text, fontSize: rpx(36), fontWeight: 'bold', textAlign: 'center' },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42) },
  label: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  labelText: { fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
});
