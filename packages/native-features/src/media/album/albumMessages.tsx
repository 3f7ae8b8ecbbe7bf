import { StyleSheet, View } from 'react-native';
import emptyPicture from '../../assets/images/ic_empty.webp';
import lockedPicture from '../../assets/images/media/album_locked.webp';
import { EmptyState } from '../../components/EmptyState';
import { LoadFailed } from '../../components/LoadFailed';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { MediaKind } from '../mediaKinds';
import { openPermissionSettings } from '../permission/mediaPermissions';
import { ALBUM_KIND_NAMES } from './albumTitles';

export const AlbumEmpty = ({ kind }: { kind: MediaKind }) => (
  <EmptyState picture={emptyPicture} title={`还没有${ALBUM_KIND_NAMES[kind]}`} />
);

export const AlbumFailed = ({ error, onRetry }: { error: unknown; onRetry: () => void }) => (
  <LoadFailed title={`加载失败：${error instanceof Error ? error.message : error}`} onRetry={onRetry} />
);

export const AlbumDenied = ({ kind }: { kind: MediaKind }) => (
  <EmptyState
    picture={lockedPicture}
    title={`无法访问您的${ALBUM_KIND_NAMES[kind]}`}
    hint={`请在系统设置中允许访问${ALBUM_KIND_NAMES[kind]}`}
    action={{ text: '去设置', onPress: openSettings }}
  />
);

/** Explains why some files are missing. */
export const LimitedAccess = ({ kind }: { kind: MediaKind }) => (
  <View style={styles.limited}>
    <Text style={styles.limitedText}>仅显示您允许访问的{ALBUM_KIND_NAMES[kind]}</Text>
    <PressableDebounce accessibilityRole="button" hitSlop={rpx(24)} onPress={openSettings}>
      <Text style={styles.link}>去设置</Text>
    </PressableDebounce>
  </View>
);

const openSettings = () => void openPermissionSettings();

const styles = StyleSheet.create({
  limited: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: rpx(30),
    paddingVertical: rpx(20),
    backgroundColor: COLORS.panel,
  },
  limitedText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  link: { color: COLORS.accent, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold' },
});
