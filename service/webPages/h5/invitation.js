import { app, find, note } from '/h5/page.js';

/** The user's own code, and the app's poster with it, for pages about friends. */
async function showCode() {
  const { code, data } = await app.call('jsx_getInviteCode');
  find('invite-code').textContent = code === 200 ? data.invite_code || '暂无' : '仅在官方页面可见';
  find('copy').hidden = !data.invite_code;
}
find('copy').onclick = async () => {
  const { code } = await app.call('jsx_ClipBoard', { text: find('invite-code').textContent });
  note(code === 200 ? '邀请码已复制' : '复制失败');
};
find('invite').onclick = () => app.call('jsx_openInviteShare');
app.on('jsx_initPage', showCode);
showCode();
