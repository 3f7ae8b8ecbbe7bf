/*
 * Draws a card with a tab bar on top and the caller's content below it. The card keeps no state:
 * `mode` comes in through props, and a tab press goes back out through `onModeChange`. Whether
 * that callback is given decides both how many tabs appear and which background image lies behind
 * them. The content doesn't change by itself, so the parent has to pass `children` that fit
 * `mode`.
 */
import { Picture } from 'platform/src/picture/Picture';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import leftTab from '../assets/images/single-video/upload_tab_left.webp';
import singleTab from '../assets/images/single-video/upload_tab_only.webp';
import rightTab from '../assets/images/single-video/upload_tab_right.webp';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

export type ImportMode = 'local' | 'link';

const TAB_NAMES = { local: '本地上传', link: '链接提取' };
/**
 * Each image stands for the whole tab bar with that tab active, so a mode change swaps one picture
 * instead of restyling two tabs.
 */
const TAB_IMAGES = { local: leftTab, link: rightTab };

type ImportCardProps = {
  mode: ImportMode;
  /** Without it the card shows only the tab of `mode`. */
  onModeChange?: (mode: ImportMode) => void;
  /** For the active tab. */
  accentColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A card to import a video, from the album or from a link. */
export function ImportCard({ mode, onModeChange, accentColor = COLORS.text, style, children }: ImportCardProps) {
  // With a callback both tabs are listed, local first; without one, `mode="link"` gives
  // `['link']`, a single tab that fills the bar and whose press does nothing.
  const modes = onModeChange ? (['local', 'link'] as const) : [mode];
  return (
    <View style={style}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        <Picture source={onModeChange ? TAB_IMAGES[mode] : singleTab} contentFit="fill" />
        {modes.map((name) => (
          <PressableDebounce
            key={name}
            accessibilityRole="tab"
            aria-selected={name === mode}
            style={styles.tab}
            onPress={() => onModeChange?.(name)}
          >
            <Text style={[styles.tabName, name === mode && { fontWeight: 'bold', color: accentColor }]}>
              {TAB_NAMES[name]}
            </Text>
          </PressableDebounce>
        ))}
      </View>
      <View style={styles.body}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { height: rpx(100), flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tabName: { fontSize: rpx(TEXT_SIZES.label), color: COLORS.quietText },
  body: {
    padding: rpx(30),
    borderBottomLeftRadius: rpx(RADII.panel),
    borderBottomRightRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
});
