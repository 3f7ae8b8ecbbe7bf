import { pressBack } from 'native-features/src/components/Header';
import { rpx } from 'native-features/src/core/theme/rpx';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackChevron } from './BackChevron';
import { SkeletonItem } from './SkeletonItem';

/** Long enough for most pages to load. */
const BACK_BUTTON_DELAY_MS = 2000;

type SkeletonBaseProps = { showHeader?: boolean; showTitle?: boolean; children: ReactNode };

/** The frame of all skeletons. */
export const SkeletonBase = ({ showHeader = true, showTitle = true, children }: SkeletonBaseProps) => (
  <View testID="skeleton" style={styles.page}>
    {showHeader ? <SkeletonHeader showTitle={showTitle} /> : null}
    <View style={styles.content}>{children}</View>
  </View>
);

function useHasBackButton() {
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), BACK_BUTTON_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return isVisible;
}

function SkeletonHeader({ showTitle }: { showTitle: boolean }) {
  const { top } = useSafeAreaInsets();
  const hasBackButton = useHasBackButton();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      {hasBackButton ? <BackChevron style={[styles.back, { top }]} onPress={pressBack} /> : null}
      <View style={styles.title}>{showTitle ? <SkeletonItem width={120} height={48} delay={200} /> : null}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#f7f7f7' },
  header: { width: '100%', marginVertical: rpx(10), paddingBottom: rpx(10), alignItems: 'center' },
  back: { position: 'absolute', left: 0 },
  title: { height: rpx(48), marginTop: rpx(20) },
  content: { flex: 1 },
});
