import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { gallery } from 'platform/src/gallery/gallery';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBackOrHome } from '../../components/Header';
import { LinearButton } from '../../components/LinearButton';
import { whileLoading } from '../../components/loading/loadingCard';
import { PressableDebounce } from '../../components/PressableDebounce';
import type { SheetHandle } from '../../core/config.types';
import { COLORS } from '../../core/look';
import { type ResponsiveStrategies, useResponsiveStrategies } from '../../core/responsive';
import { showToast } from '../../core/toast';
import { useVisit } from '../../core/useVisit';
import { POSTER_HEIGHT, POSTER_WIDTH, Poster } from './Poster';
import { ShareFriend } from './ShareFriend';
import { usePoster } from './usePoster';

const BUTTON = { width: 521, height: 90, gap: 39 };

/** As large as the window allows, with the button below it. */
function getPosterWidth({ window, fluidMedia, fixedContent: { rpx } }: ResponsiveStrategies) {
  const width = Math.max(window.width - 2 * rpx(32), rpx(300));
  const height = Math.max(window.height - rpx(BUTTON.height + BUTTON.gap + 96), rpx(360));
  return Math.floor(Math.min(fluidMedia.rpx(POSTER_WIDTH), width, (height * POSTER_WIDTH) / POSTER_HEIGHT));
}

async function saveToAlbum(getPicture: () => Promise<string | undefined>) {
  try {
    const picture = await getPicture();
    if (!picture) return '请重试~';
    await gallery.save(picture);
    return '保存成功';
  } catch (error) {
    return error instanceof AlbumAccessDenied ? '保存失败：权限被拒绝' : '保存失败，请重试';
  }
}

/** Over the page that opened it: the user's invitation, ready to be sent. */
export function InviteShareScreen() {
  const { view, inviteCode, qr, picture, getPicture } = usePoster();
  const sheet = useRef<SheetHandle>(null);
  const visit = useVisit();
  const strategies = useResponsiveStrategies();
  const { rpx } = strategies.fixedContent;

  async function savePosterToAlbum() {
    const result = await whileLoading('保存中...', () => saveToAlbum(getPicture));
    if (visit.current) showToast(result);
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
        <Poster ref={view} width={getPosterWidth(strategies)} inviteCode={inviteCode} qr={qr} />
        <LinearButton
          text="分享好友"
          width={rpx(BUTTON.width)}
          height={rpx(BUTTON.height)}
          hitSlop={rpx(20)}
          onPress={() => sheet.current?.show()}
        />
      </View>
      <ShareFriend ref={sheet} inviteCode={inviteCode} savePosterToAlbum={savePosterToAlbum} posterBase64={picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.scrim },
  column: { alignItems: 'center' },
});
