import { anything } from '../utils/schema';
import { apiGet, apiPost } from './call';

export const getApiUserInfo = () => apiGet('/api/user/info', anything);

export const verifyInviteCodeApi = (request: { referral_code: string }) =>
  apiPost('/api/user/referral/code', anything, request);
export const updateNicknameApi = (request: { nickname: string }) =>
  apiPost('/api/user/update/nickname', anything, request);
/** `avatar_url`: an absolute URL. */
export const updateAvatarApi = (request: { avatar_url: string }) =>
  apiPost('/api/user/update/avatar', anything, request);
