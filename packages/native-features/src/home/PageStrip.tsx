import type { ReactNode } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { RADII } from '../core/theme/designTokens';
import { useResponsiveStyles } from '../core/theme/responsive';

type PageStripProps = {
  /** The content of each page, laid out in a row. */
  pages: ReactNode[];
  pageWidth: number;
  onPageChange: (page: number) => void;
  style?: StyleProp<ViewStyle>;
};

/** Pages of tools side by side. The user swipes between them. */
export function PageStrip({ pages, pageWidth, onPageChange, style }: PageStripProps) {
  function reportPage({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const page = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (pages[page]) onPageChange(page);
  }
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      pagingEnabled
      scrollEnabled={pages.length > 1}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      style={[{ flexGrow: 0, width: pageWidth }, style]}
      onScroll={reportPage}
    >
      {pages.map((tools, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change order
        <View key={page} style={{ flexDirection: 'row', width: pageWidth }}>
          {tools}
        </View>
      ))}
    </ScrollView>
  );
}

type PageDotsProps = { count: number; current: number; style?: StyleProp<ViewStyle> };

export function PageDots({ count, current, style }: PageDotsProps) {
  const styles = useStyles();
  if (count < 2) return null;
  return (
    <View style={[styles.dots, style]}>
      {Array.from({ length: count }, (_, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change order
        <View key={page} style={[styles.dot, page === current && styles.currentDot]} />
      ))}
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    dots: { flexDirection: 'row', justifyContent: 'center', gap: rpx(12) },
    dot: { width: rpx(6), height: rpx(6), borderRadius: rpx(RADII.pill), backgroundColor: '#744FFF' },
    currentDot: { width: rpx(20), backgroundColor: '#fff' },
  }));
