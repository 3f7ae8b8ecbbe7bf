import { app, getElement, showToast } from '/h5/page.js';

async function showInviteCode() {
  const { code, data } = await app.call('jsx_getInviteCode');
  getElement('invite-code').textContent = code === 200 ? data.invite_code || '暂无' : '仅在官方页面可见';
  getElement('copy').hidden = !data.invite_code;
}
getElement('copy').onclick = async () => {
  const { code } = await app.call('jsx_ClipBoard', { text: getElement('invite-code').textContent });
  showToast(code === 200 ? '邀请码已复制' : '复制失败');
};
getElement('invite').onclick = () => app.call('jsx_openInviteShare');
app.on('jsx_initPage', showInviteCode);
showInviteCode();
