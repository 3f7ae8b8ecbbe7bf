import { getStringAsync } from 'expo-clipboard';
import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { showToast } from '../core/toast';
import { useSteady } from '../core/useSteady';
import { LinkIcon } from './icons';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';

type PasteButtonProps = { onPaste: (text: string) => void; failure?: string };

/** A tool of a long text. */
export function PasteButton({ onPaste, failure = '读取剪贴板失败，请重试' }: PasteButtonProps) {
  // The user may type on while the phone asks whether the app may read it.
  const take = useSteady(onPaste);
  const paste = () => getStringAsync().then(take, () => showToast(failure));
  return (
    <PressableDebounce accessibilityRole="button" style={styles.button} onPress={paste}>
      <LinkIcon width={rpx(28)} height={rpx(28)} />
      <Text style={styles.text}>粘贴</Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  button: {
    height: rpx(56),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    paddingHorizontal: rpx(18),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note) },
});
