import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { BottomSheet } from '../components/sheets/BottomSheet';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import type { SheetHandle } from '../core/config.types';
import { rpx } from '../core/theme/rpx';

type SettingSheetProps = { ref?: Ref<SheetHandle>; title: string; closeLabel?: string; children: ReactNode };

/** A sheet whose settings apply immediately: "确定" only closes it. */
export function SettingSheet({ ref, title, closeLabel, children }: SettingSheetProps) {
  const { sheet, hide } = useForwardedSheet(ref);

  return (
    <BottomSheet
      ref={sheet}
      title={title}
      showClose={closeLabel !== undefined}
      closeLabel={closeLabel}
      headerStyle={styles.header}
      maxHeightRatio={0.8}
    >
      <ScrollView showsVerticalScrollIndicator={false} style={styles.body} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      <View style={styles.footer}>
        <LinearButton text="确定" width="100%" hitSlop={rpx(8)} onPress={hide} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  header: {
    paddingTop: rpx(36),
    paddingBottom: rpx(28),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: 'rgba(255, 255, 255, 0.12)',
  },
  // Shrinks when the sheet reaches its maximum height.
  body: { flexGrow: 0, flexShrink: 1 },
  content: { padding: rpx(30), gap: rpx(36) },
  footer: { paddingHorizontal: rpx(30), paddingTop: rpx(16), paddingBottom: rpx(30) },
});
