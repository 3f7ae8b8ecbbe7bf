import { Picture } from 'platform/src/picture/Picture';
import { ScrollView } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { useResponsiveStyles } from '../core/theme/responsive';
import { overridable } from './overrides';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';
import { useCentredTab } from './useCentredTab';

export type EmojiTab = {
  id: string;
  label: string;
  /** An emoji or the URI of an image. May be empty. */
  icon: string;
};

type EmojiTabBarProps<Tab extends EmojiTab> = {
  /** Index of the active tab. */
  value: number;
  tabData: Tab[];
  onChange: (tab: Tab, index: number) => void;
  showActiveBackground?: boolean;
};

const isImageUri = (icon: string) => /^(https?|file):\/\//.test(icon);

/** A scrolling row of sub-categories, centred on the active one. */
export const EmojiTabBar = overridable('EmojiTabBar', DefaultEmojiTabBar);

function DefaultEmojiTabBar<Tab extends EmojiTab>({
  value,
  tabData,
  onChange,
  showActiveBackground = false,
}: EmojiTabBarProps<Tab>) {
  const styles = useStyles();
  const { scroll, measureRow, measureTab } = useCentredTab(value);

  return (
    <ScrollView
      ref={scroll}
      horizontal
      nestedScrollEnabled
      scrollEnabled={tabData.length > 1}
      showsHorizontalScrollIndicator={false}
      accessibilityRole="tablist"
      style={styles.bar}
      contentContainerStyle={styles.tabs}
      onLayout={measureRow}
    >
      {tabData.map((tab, index) => {
        const isActive = index === value;
        return (
          <PressableDebounce
            key={tab.id}
            accessibilityRole="tab"
            aria-selected={isActive}
            hitSlop={styles.tabs.paddingVertical}
            style={[styles.tab, isActive && showActiveBackground && styles.pill]}
            onPress={() => onChange(tab, index)}
            onLayout={(event) => measureTab(index, event)}
          >
            <TabIcon icon={tab.icon} isActive={isActive} styles={styles} />
            <Text style={[styles.label, isActive && styles.activeLabel]}>{tab.label}</Text>
          </PressableDebounce>
        );
      })}
    </ScrollView>
  );
}

type TabIconProps = { icon: string; isActive: boolean; styles: ReturnType<typeof useStyles> };

function TabIcon({ icon, isActive, styles }: TabIconProps) {
  if (!icon.trim()) return null;
  if (isImageUri(icon)) return <Picture source={icon} style={styles.picture} />;
  return <Text style={[styles.emoji, isActive && styles.activeEmoji]}>{icon}</Text>;
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    bar: { flexGrow: 0 },
    tabs: {
      alignItems: 'center',
      gap: rpx(44),
      paddingStart: rpx(32),
      paddingEnd: rpx(18),
      paddingVertical: rpx(6),
    },
    tab: { flexDirection: 'row', alignItems: 'center', gap: rpx(6), paddingHorizontal: rpx(2) },
    pill: {
      paddingHorizontal: rpx(15),
      paddingVertical: rpx(9),
      borderRadius: rpx(RADII.pill),
      backgroundColor: '#272729',
    },
    picture: { width: rpx(36), height: rpx(36) },
    emoji: { fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(45) },
    activeEmoji: { fontSize: rpx(36), lineHeight: rpx(47) },
    label: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(45), color: '#999999' },
    activeLabel: { fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(48), fontWeight: 'bold', color: COLORS.text },
  }));
