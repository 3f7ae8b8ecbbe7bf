import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import emptyPicture from '../../assets/images/ic_empty.webp';
import failedPicture from '../../assets/images/ic_failed.webp';
import lockedPicture from '../../assets/images/media/album_locked.webp';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { rpx } from '../../core/rpx';
import type { MediaKind } from '../mediaKinds';
import { openPermissionSettings } from '../permission/mediaPermissions';
import { ALBUM_WORDS } from './albumTitles';

type NoteProps = { picture: ImageRequireSource; title: string; hint?: string; children?: ReactNode };

const Note = ({ picture, title, hint, children }: NoteProps) => (
  <View style={styles.note}>
    <Image source={picture} style={styles.picture} />
    <Text style={styles.title}>{title}</Text>
    {hint ? <Text style={styles.hint}>{hint}</Text> : null}
    {children}
  </View>
);

export const NoPictures = ({ kind }: { kind: MediaKind }) => (
  <Note picture={emptyPicture} title={`还没有${ALBUM_WORDS[kind]}`} />
);

export const AlbumFailed = ({ error }: { error: unknown }) => (
  <Note picture={failedPicture} title={`加载失败：${error instanceof Error ? error.message : error}`} />
);

export const AlbumRefused = ({ kind }: { kind: MediaKind }) => (
  <Note
    picture={lockedPicture}
    title={`无法访问您的${ALBUM_WORDS[kind]}`}
    hint={`请在系统设置中允许访问${ALBUM_WORDS[kind]}`}
  >
    <LinearButton text="去设置" width={rpx(360)} height={rpx(96)} onPress={openSettings} style={styles.button} />
  </Note>
);

/** Says why only some pictures show. */
export const LimitedAccess = ({ kind }: { kind: MediaKind }) => (
  <View style={styles.limited}>
    <Text style={styles.limitedText}>仅显示您允许访问的{ALBUM_WORDS[kind]}</Text>
    <PressableDebounce accessibilityRole="button" hitSlop={rpx(24)} onPress={openSettings}>
      <Text style={styles.link}>去设置</Text>
    </PressableDebounce>
  </View>
);

const openSettings = () => void openPermissionSettings();

const styles = StyleSheet.create({
  note: { flex: 1, alignItems: 'center', paddingTop: rpx(200), paddingHorizontal: rpx(60) },
  picture: { width: rpx(320), height: rpx(240) },
  title: { marginTop: rpx(32), color: '#fff', fontSize: rpx(32), lineHeight: rpx(46), textAlign: 'center' },
  hint: { marginTop: rpx(12), color: 'rgba(255, 255, 255, 0.6)', fontSize: rpx(28) },
  button: { marginTop: rpx(56) },
  limited: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: rpx(30),
    paddingVertical: rpx(20),
    backgroundColor: '#1E1E23',
  },
  limitedText: { color: 'rgba(255, 255, 255, 0.7)', fontSize: rpx(26) },
  link: { color: '#A78BFF', fontSize: rpx(28), fontWeight: 'bold' },
});
