import { getUserKey, useUserStore } from '../account/userStore';
import { updateAvatarApi, updateNicknameApi } from '../core/api/userApi';

/** Also updates the user store, unless another user has signed in during the request. */
export async function saveProfile(change: { nickname: string } | { avatar: string }) {
  const userKey = getUserKey(useUserStore.getState().userInfo);
  await ('nickname' in change ? updateNicknameApi(change) : updateAvatarApi({ avatar_url: change.avatar }));
  const { userInfo, setUserInfo } = useUserStore.getState();
  if (getUserKey(userInfo) === userKey) setUserInfo({ ...userInfo, ...change });
}
