import { useUserStore } from '../account/userStore';
import defaultAvatar from '../assets/images/avatar_default.webp';
import { CoverPicture } from '../components/CoverPicture';
import { rpx } from '../core/theme/rpx';

/** The user's avatar, or a preview of the image at `uri`. `size` is in design units. */
export function Avatar({ size, uri }: { size: number; uri?: string }) {
  const avatar = useUserStore(({ userInfo }) => userInfo.avatar);
  return (
    <CoverPicture
      uri={uri || avatar}
      fadesIn
      placeholder={defaultAvatar}
      style={{ width: rpx(size), height: rpx(size), borderRadius: rpx(size / 2) }}
    />
  );
}
