import { useUserStore } from '../account/userStore';
import nobody from '../assets/images/avatar_default.webp';
import { CoverPicture } from '../components/CoverPicture';
import { rpx } from '../core/theme/rpx';

/** The user's picture, or the one at `uri` that may become it. `size` is in design units. */
export function Avatar({ size, uri }: { size: number; uri?: string }) {
  const avatar = useUserStore(({ userInfo }) => userInfo.avatar);
  return (
    <CoverPicture
      address={uri || avatar}
      fadesIn
      standIn={nobody}
      style={{ width: rpx(size), height: rpx(size), borderRadius: rpx(size / 2) }}
    />
  );
}
