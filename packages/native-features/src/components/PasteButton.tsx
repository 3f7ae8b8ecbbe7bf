import { getStringAsync } from 'expo-clipboard';
import { rpx } from '../core/rpx';
import { showToast } from '../core/toast';
import { useSteady } from '../core/useSteady';
import { LinkIcon } from './icons';
import { TextAction } from './TextAction';

type PasteButtonProps = { label?: string; onPaste: (text: string) => void; failure?: string };

/** A tool of a long text. */
export function PasteButton({ label = '粘贴', onPaste, failure = '读取剪贴板失败，请重试' }: PasteButtonProps) {
  // The user may type on while the phone asks whether the app may read it.
  const take = useSteady(onPaste);
  const paste = () => getStringAsync().then(take, () => showToast(failure));
  return <TextAction icon={<LinkIcon width={rpx(28)} height={rpx(28)} />} label={label} onPress={paste} />;
}
