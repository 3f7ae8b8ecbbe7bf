import { createButton, createElement, createTitleBar, onAppMessage, renderPage, sendToApp } from '/s/sibling.js';

const toUrl = (path) => new URL(path, location.href).href;
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
const SHARED_CONTENT = {
  title: '标题',
  text: '文字',
  url: toUrl('/s/index.html'),
  imagePath: `data:image/png;base64,${PIXEL}`,
};

/** Every message with an example of its data. */
const MESSAGES = {
  BANG: undefined,
  SAVE_IMAGE: { imgUrl: PIXEL, description: '保存图片时，需要访问相册权限' },
  SHOW_DEBUGGER: undefined,
  EXTERNAL_LINK: toUrl('/upgrade'),
  OPEN_URLSCHEME: undefined,
  GO_BACK: undefined,
  PICK_IMAGE: { selectionLimit: 3 },
  SHARE_WECHAT: SHARED_CONTENT,
  SHARE_WECHAT_MOMENTS: SHARED_CONTENT,
  SHARE_Link: { ...SHARED_CONTENT, imagePath: '' },
  SHARE_MINI_PROGRAM: { path: 'pages/index' },
  LAUNCH_MINI_PROGRAM: { path: 'pages/index' },
  OPEN_NATIVE_VIEW: { path: '/mine', params: { module: 'native' } },
  SET_SEARCH_VALUE: { name: '归来仍是少年', task_id: 9001, task_type: 1, selected_episode: [] },
  OPEN_HOME_VERTICAL: undefined,
  HAPTIC: { style: 'heavy' },
  SET_STATUSBAR_STYLE: 'light',
  SET_NAVBAR_STYLE: { bgColor: '#ffffff', btnColor: 'dark' },
  COOKIE: 'a=1',
  SET_ALIAS: '10086',
  CHECK_NOTIFICATION_PERMISSION: undefined,
  LINK_NOTIFICATION_PERMISSION: undefined,
  PAGE_ONLOAD: undefined,
  OPEN_NEW_WEBVIEW: { url: encodeURIComponent(toUrl('#/messages?text=a%26b')), openType: 'push' },
  CLOSE_WEBVIEW: undefined,
  HIDE_SKELETON: undefined,
  COPY_CLIPBOARD: { content: '青梧映帧AI' },
  COLD_START: undefined,
  TAB_SHOP: { hasShop: 1 },
  BATCH_DOWNLOAD: { urls: [toUrl('/samples/lake.jpg'), toUrl('/samples/missing.jpg')] },
  GET_BACK_TO_OLD_VERSION: undefined,
  SET_BACK_TO_OLD_VERSION: true,
};
const EXTRA_FIELDS = { OPEN_URLSCHEME: { urlscheme: 'weixin://', message: '请先安装微信' } };

export function showMessagesPage() {
  const output = createElement('output', { id: 'answer' }, location.hash);
  const field = createElement('input', {
    className: 'field',
    placeholder: '内容（JSON），不填就用例子',
    ariaLabel: '内容',
    autocomplete: 'off',
  });
  onAppMessage('*', (data, type) => {
    output.textContent = `${type}\n${JSON.stringify(data, null, 1)}`;
  });
  const sendExample = (type) =>
    sendToApp(type, field.value ? JSON.parse(field.value) : MESSAGES[type], EXTRA_FIELDS[type]);
  renderPage(
    createTitleBar('消息调试'),
    createElement(
      'main',
      {},
      output,
      field,
      createElement(
        'div',
        { className: 'buttons' },
        ...Object.keys(MESSAGES).map((type) => createButton(type, () => sendExample(type))),
      ),
    ),
  );
}
