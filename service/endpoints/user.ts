import { type Api, ApiError } from '../api.ts';
import { assertValid, isUrl, readName } from '../forms.ts';

export function registerUser(api: Api) {
  api.get('/api/user/info', ({ requireUser, database }) => {
    const user = requireUser();
    // The phone number belongs to the user center.
    const { phone: _phone, nickname, avatar, ...fields } = user;
    const response = { ...fields, nickname: nickname || null, avatar: avatar || null };
    // Reports the first login only once.
    user.is_first_login = 0;
    database.save();
    return response;
  });

  api.post('/api/user/referral/code', ({ requireUser, body, database }) => {
    const user = requireUser();
    const inviter = database.data.users.find(({ invite_code }) => invite_code === body.referral_code);
    if (!inviter || inviter === user) throw new ApiError('邀请码不正确');
    user.show_referral_code_fill = 0;
    database.save();
  });

  api.post('/api/user/update/nickname', ({ requireUser, body, database }) => {
    requireUser().nickname = readName(body.nickname, '昵称');
    database.save();
  });

  api.post('/api/user/update/avatar', ({ requireUser, body, database }) => {
    assertValid(isUrl(body.avatar_url), '头像地址无效，请重新上传');
    requireUser().avatar = body.avatar_url;
    database.save();
  });
}
