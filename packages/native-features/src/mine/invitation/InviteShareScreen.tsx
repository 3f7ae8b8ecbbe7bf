import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { gallery } from 'platform/src/gallery/gallery';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBackOrHome } from '../../components/Header';
import { LinearButton } from '../../components/LinearButton';
import { withLoadingCard } from '../../components/loading/loadingCard';
import { PressableDebounce } from '../../components/PressableDebounce';
import type { SheetHandle } from '../../core/config.types';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { COLORS } from '../../core/theme/designTokens';
import { type ResponsiveStrategies, useResponsiveStrategies } from '../../core/theme/responsive';
import { showToast } from '../../core/toast';
import { useSaveToAlbum } from '../../transfer/useSaveToAlbum';
import { POSTER_HEIGHT, POSTER_WIDTH, Poster } from './Poster';
import { ShareFriend } from './ShareFriend';
import { usePoster } from './usePoster';

const BUTTON = { width: 521, height: 90, gap: 39 };

/** The largest width at which the poster and the button below it fit the window. */
function getPosterWidth({ window, fluidMedia, fixedContent: { rpx } }: ResponsiveStrategies) {
  const width = Math.max(window.width - 2 * rpx(32), rpx(300));
  const height = Math.max(window.height - rpx(BUTTON.height + BUTTON.gap + 96), rpx(360));
  return Math.floor(Math.min(fluidMedia.rpx(POSTER_WIDTH), width, (height * POSTER_WIDTH) / POSTER_HEIGHT));
}

/** The invitation poster with a button to share it. Covers the page that opened it. */
export function InviteShareScreen() {
  const { view, inviteCode, retryCode, qr, snapshot, getSnapshot } = usePoster();
  const sheet = useRef<SheetHandle>(null);
  const abortSignal = useAbortSignal();
  const { saveMissing, areSaved } = useSaveToAlbum<string>();
  const strategies = useResponsiveStrategies();
  const { rpx } = strategies.fixedContent;

  /** Returns a message for the user. */
  async function save(signal: AbortSignal) {
    const poster = await getSnapshot();
    if (!poster) return '请重试~';
    if (areSaved([poster])) return '海报已经在相册里了';
    const { failure } = await saveMissing([poster], { save: (file) => gallery.save(file), signal });
    if (!failure) return '保存成功';
    return failure instanceof AlbumAccessDenied ? '保存失败：权限被拒绝' : '保存失败，请重试';
  }
  async function savePosterToAlbum() {
    const signal = abortSignal.current;
    if (!signal) return;
    const result = await withLoadingCard('保存中...', () => save(signal));
    if (!signal.aborted) showToast(result);
  }

  return (
    <View style={styles.screen}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="关闭"
        activeOpacity={1}
        style={StyleSheet.absoluteFill}
        onPress={goBackOrHome}
      />
      <View style={[styles.column, { gap: rpx(BUTTON.gap) }]}>
        <Poster ref={view} width={getPosterWidth(strategies)} inviteCode={inviteCode} retryCode={retryCode} qr={qr} />
        <LinearButton
          text="分享好友"
          width={rpx(BUTTON.width)}
          height={rpx(BUTTON.height)}
          hitSlop={rpx(20)}
          onPress={() => sheet.current?.show()}
        />
      </View>
      <ShareFriend ref={sheet} inviteCode={inviteCode} savePosterToAlbum={savePosterToAlbum} posterBase64={snapshot} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.scrim },
  column: { alignItems: 'center' },
});
