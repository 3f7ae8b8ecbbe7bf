import { anything } from '../utils/schema';
import { apiGet, apiPost } from './call';

/** The service's fields of the signed-in user. */
export const getApiUserInfo = () => apiGet('/api/user/info', anything);

export const verifyInviteCodeApi = (request: { referral_code: string }) =>
  apiPost('/api/user/referral/code', anything, request);
export const updateNicknameApi = (request: { nickname: string }) =>
  apiPost('/api/user/update/nickname', anything, request);
/** Takes an absolute address. */
export const updateAvatarApi = (request: { avatar_url: string }) =>
  apiPost('/api/user/update/avatar', anything, request);
