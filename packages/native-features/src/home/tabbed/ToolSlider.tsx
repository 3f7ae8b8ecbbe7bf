import { Picture } from 'platform/src/picture/Picture';
import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, type StyleProp, type TextStyle, View } from 'react-native';
import badge from '../../assets/images/home/ic_common_tools.webp';
import arrow from '../../assets/images/home/ic_common_tools_arrow.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { useAnimatedValue } from '../../components/useAnimatedValue';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { PageDots, PageStrip } from '../PageStrip';

const EXPAND_MS = 150;

type ToolSliderProps = {
  title: string;
  titleStyle: StyleProp<TextStyle>;
  pages: ReactNode[];
  currentPage: number;
  onPageChange: (page: number) => void;
  isExpanded: boolean;
  onToggle?: () => void;
};

/** A collapsible panel that shows one row of tools per page. When collapsed, it shows a badge. */
export function ToolSlider({
  title,
  titleStyle,
  pages,
  currentPage,
  onPageChange,
  isExpanded,
  onToggle,
}: ToolSliderProps) {
  const styles = useStyles();

  const expansion = useAnimatedValue(0);
  useEffect(() => {
    const toValue = isExpanded ? 1 : 0;
    const timing = { toValue, duration: EXPAND_MS, easing: Easing.out(Easing.quad), useNativeDriver: false };
    Animated.timing(expansion, timing).start();
  }, [isExpanded, expansion]);
  const animate = (collapsed: number, expanded: number) =>
    expansion.interpolate({ inputRange: [0, 1], outputRange: [collapsed, expanded] });

  return (
    <View style={styles.panel}>
      <PressableDebounce accessibilityRole="button" aria-expanded={isExpanded} style={styles.header} onPress={onToggle}>
        <Text style={titleStyle}>{title}</Text>
        <Animated.View style={[styles.badgeBox, { width: animate(styles.badge.width, 0), opacity: animate(1, 0) }]}>
          <Picture source={badge} style={styles.badge} />
        </Animated.View>
        <Picture source={arrow} style={[styles.arrow, isExpanded && styles.expandedArrow]} />
      </PressableDebounce>
      <Animated.View aria-hidden={!isExpanded} style={[styles.body, { height: animate(0, styles.openBody.height) }]}>
        <PageStrip pages={pages} pageWidth={styles.strip.width} style={styles.strip} onPageChange={onPageChange} />
        <PageDots count={pages.length} current={currentPage} style={styles.dots} />
      </Animated.View>
    </View>
  );
}

const BORDER = 1;

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => ({
    panel: {
      alignSelf: 'center',
      width: width - 2 * rpx(28),
      paddingVertical: rpx(18),
      borderRadius: rpx(20),
      borderWidth: BORDER,
      borderColor: '#2E3242',
      backgroundColor: '#212126',
    },
    header: { flexDirection: 'row', alignItems: 'center', gap: rpx(14), marginHorizontal: rpx(25) },
    badgeBox: { overflow: 'hidden' },
    badge: { width: rpx(104), height: rpx(38) },
    arrow: { width: rpx(24), height: rpx(24) },
    expandedArrow: { transform: 'rotate(180deg)' },
    body: { overflow: 'hidden' },
    openBody: { height: rpx(164) },
    strip: { width: width - 2 * rpx(28) - 2 * BORDER, marginTop: rpx(10) },
    dots: { marginTop: rpx(20) },
  }));
