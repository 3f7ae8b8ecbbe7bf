import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import declarationBackground from '../assets/images/single-video/declaration_bg.webp';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import { getAiStatement } from '../core/aiStatement';
import { getDialogsConfig, getUploadVideoConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { appStorage } from '../core/keyValueStores';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';

const SHOWN = 'VideoRemixDeclareModalShow';

/** Tells once on each phone what remakes may not be used for. */
export function DeclarationDialog() {
  const dialog = useRef<SheetHandle>(null);
  useEffect(() => {
    if (appStorage.getString(SHOWN)) return;
    appStorage.set(SHOWN, '1');
    dialog.current?.show();
  }, []);
  const background =
    getUploadVideoConfig().declareModalBackgroundSource ??
    getDialogsConfig().largestBackgroundSource ??
    declarationBackground;
  return (
    <ModalSheet
      ref={dialog}
      title="声明"
      showClose={false}
      hideOnPress={false}
      backgroundImage={background}
      contentContainerStyle={styles.box}
    >
      <ScrollView style={styles.scroll}>
        <Text style={styles.text}>{getAiStatement()}</Text>
      </ScrollView>
      <LinearButton
        text="我知道了"
        width={rpx(550)}
        height={rpx(96)}
        style={styles.button}
        onPress={() => dialog.current?.hide()}
      />
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  box: { height: rpx(940), paddingTop: rpx(270) },
  scroll: { height: rpx(400), flexGrow: 0 },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44), color: COLORS.softText },
  button: { alignSelf: 'center', marginTop: 'auto' },
});
