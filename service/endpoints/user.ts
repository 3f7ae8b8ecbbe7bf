import { type Api, Refusal } from '../api.ts';
import { assertValid, isAddress, readName } from '../forms.ts';

/** The signed-in user's profile. */
export function registerUser(api: Api) {
  api.get('/api/user/info', ({ needUser, memory }) => {
    const user = needUser();
    const answer = { ...user };
    // A first login is told once.
    user.is_first_login = 0;
    memory.save();
    return answer;
  });

  api.post('/api/user/referral/code', ({ needUser, body, memory }) => {
    const user = needUser();
    const inviter = memory.world.users.find(({ invite_code }) => invite_code === body.referral_code);
    if (!inviter || inviter === user) throw new Refusal('邀请码不正确');
    user.show_referral_code_fill = 0;
    memory.save();
  });

  api.post('/api/user/update/nickname', ({ needUser, body, memory }) => {
    needUser().nickname = readName(body.nickname, '昵称');
    memory.save();
  });

  api.post('/api/user/update/avatar', ({ needUser, body, memory }) => {
    assertValid(isAddress(body.avatar_url), '头像地址无效，请重新上传');
    needUser().avatar = body.avatar_url;
    memory.save();
  });
}
