import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { StyleSheet, View } from 'react-native';
import { Header } from '../../components/Header';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { MediaKind } from '../mediaKinds';
import { getAllTitle } from './albumTitles';

type AlbumHeaderProps = {
  kind: MediaKind;
  /** Undefined: all albums. */
  albumTitle?: string;
  isAlbumListOpen: boolean;
  onPressTitle: () => void;
};

/** The title names the current album. A press on it opens the list of albums. */
export function AlbumHeader({ kind, albumTitle, isAlbumListOpen, onPressTitle }: AlbumHeaderProps) {
  // Phones have no albums for audio.
  if (kind === 'audio') return <Header title="选择音频" height={100} right={false} />;
  const title = albumTitle ?? getAllTitle(kind);
  return (
    <View>
      <Header height={100} right={false} />
      <View pointerEvents="box-none" style={styles.center}>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel={`${title}，切换相册`}
          aria-expanded={isAlbumListOpen}
          hitSlop={rpx(12)}
          onPress={onPressTitle}
          style={styles.switcher}
        >
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <View style={isAlbumListOpen && styles.rotated}>
            <ChevronDown size={rpx(34)} color={COLORS.text} strokeWidth={2.5} />
          </View>
        </PressableDebounce>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  switcher: {
    maxWidth: rpx(460),
    height: rpx(68),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    paddingLeft: rpx(32),
    paddingRight: rpx(24),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  title: { flexShrink: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
  rotated: { transform: [{ rotate: '180deg' }] },
});
