import { rpx } from '../core/theme/rpx';
import { LinkIcon } from './icons';
import { TextAction } from './TextAction';
import { type PasteOptions, usePaste } from './usePaste';

export const PasteButton = ({ label = '粘贴', ...options }: PasteOptions & { label?: string }) => (
  <TextAction icon={<LinkIcon width={rpx(28)} height={rpx(28)} />} label={label} onPress={usePaste(options)} />
);
