import { apiGet, apiPost } from './call';

/** The service's fields of the signed-in user. */
export const getApiUserInfo = () => apiGet<Record<string, unknown>>('/api/user/info');

export const verifyInviteCodeApi = (request: { referral_code: string }) => apiPost('/api/user/referral/code', request);
export const updateNicknameApi = (request: { nickname: string }) => apiPost('/api/user/update/nickname', request);
/** Takes an absolute address. */
export const updateAvatarApi = (request: { avatar_url: string }) => apiPost('/api/user/update/avatar', request);
