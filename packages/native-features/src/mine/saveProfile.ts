import { getOwner, useUserStore } from '../account/userStore';
import { updateAvatarApi, updateNicknameApi } from '../core/api/userApi';

/** Keeps what the service has accepted, unless somebody else has signed in meanwhile. */
export async function saveProfile(change: { nickname: string } | { avatar: string }) {
  const owner = getOwner(useUserStore.getState().userInfo);
  await ('nickname' in change ? updateNicknameApi(change) : updateAvatarApi({ avatar_url: change.avatar }));
  const { userInfo, setUserInfo } = useUserStore.getState();
  if (getOwner(userInfo) === owner) setUserInfo({ ...userInfo, ...change });
}
