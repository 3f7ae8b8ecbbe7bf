import { createDescription, dramas, getCoverUrl, OVERSEAS } from '/s/dramas.js';
import { createButton, createElement, createTitleBar, onAppMessage, renderPage, sendToApp } from '/s/sibling.js';

const MAX_EPISODES = 10;
/** Task type → page of the workbench. */
const WORKBENCHES = { 10: '/(videoClip)/hight-mix', 14: '/(videoClip)/original-pre', 22: '/(oversea)/high-mix' };

async function drawPoster(drama) {
  const picture = new Image();
  picture.src = getCoverUrl(drama);
  await picture.decode();
  const canvas = createElement('canvas', { width: 540, height: 720 });
  const context = canvas.getContext('2d');
  const scale = Math.max(540 / picture.width, 720 / picture.height);
  context.drawImage(picture, 0, 0, picture.width * scale, picture.height * scale);
  context.fillStyle = '#fff';
  context.font = 'bold 44px sans-serif';
  context.fillText(drama.name, 32, 670);
  return canvas.toDataURL('image/png');
}

/** Adds the numbers of the selected episodes to `selectedNumbers`. */
function createEpisodeGrid(episodes, selectedNumbers) {
  const count = createElement('p', {});
  const updateCount = () => {
    count.textContent = selectedNumbers.size
      ? `已选 ${selectedNumbers.size} 集，最多 ${MAX_EPISODES} 集`
      : '不选的话，由 AI 挑选';
  };
  const toggle = (number, { currentTarget }) => {
    if (!selectedNumbers.delete(number) && selectedNumbers.size < MAX_EPISODES) selectedNumbers.add(number);
    currentTarget.ariaPressed = String(selectedNumbers.has(number));
    updateCount();
  };
  const buttons = episodes.map((_, index) => {
    const number = index + 1;
    const onclick = (event) => toggle(number, event);
    return createElement(
      'button',
      { type: 'button', ariaPressed: 'false', ariaLabel: `第${number}集`, onclick },
      number,
    );
  });
  updateCount();
  return createElement(
    'section',
    { className: 'card' },
    createElement('h2', {}, '挑选剧集'),
    count,
    createElement('div', { className: 'episodes' }, ...buttons),
  );
}

function openWorkbench({ name, task_id, task_type, episodes }, selectedNumbers, tool) {
  const allEpisodes = episodes.map((episode, index) => ({ ...episode, selected: selectedNumbers.has(index + 1) }));
  // For domestic dramas the service only needs the selected episodes.
  const selected_episode = task_type === OVERSEAS ? allEpisodes : allEpisodes.filter(({ selected }) => selected);
  const path = WORKBENCHES[tool] ?? WORKBENCHES[task_type === OVERSEAS ? 22 : 10];
  sendToApp('OPEN_NATIVE_VIEW', { path, params: { module: 'native', name, task_id, task_type, selected_episode } });
}

function createMaterialCard(drama) {
  const { name, task_id, about, cover } = drama;
  const getVideoUrl = (file) => new URL(`/samples/${file}.mp4`, location.href).href;
  const status = createElement('p', {});
  onAppMessage('DOWNLOAD_PROGRESS', (progress) => {
    status.textContent = progress.status === 'noPermission' ? '没有相册权限' : '正在下载素材…';
  });
  onAppMessage('DOWNLOAD_COMPLETE', (items) => {
    status.textContent = `素材已下载 ${Object.values(items).filter(({ status }) => status === 'success').length} 个`;
  });
  const savePoster = async () =>
    sendToApp('SAVE_IMAGE', { imgUrl: await drawPoster(drama), description: '保存海报到相册时，需要访问相册权限' });
  const share = async () =>
    sendToApp('SHARE_WECHAT', { title: name, text: about, url: location.href, imagePath: await drawPoster(drama) });
  return createElement(
    'section',
    { className: 'card' },
    createElement('h2', {}, '推广素材'),
    status,
    createElement(
      'div',
      { className: 'buttons' },
      createButton('保存海报', savePoster),
      createButton('下载素材', () => sendToApp('BATCH_DOWNLOAD', { urls: [getVideoUrl(cover), getVideoUrl('blink')] })),
      createButton('分享给好友', share),
      createButton('复制任务码', () =>
        sendToApp('COPY_CLIPBOARD', { content: String(task_id), successTip: '任务码已复制' }),
      ),
    ),
  );
}

export function showDramaPage({ id, creation_task_type }) {
  const drama = dramas.find(({ task_id }) => task_id === Number(id)) ?? dramas[0];
  const selectedNumbers = new Set();
  renderPage(
    createTitleBar(drama.name),
    createElement(
      'main',
      {},
      createElement('section', { className: 'card drama' }, ...createDescription(drama)),
      ...(drama.episodes.length ? [createEpisodeGrid(drama.episodes, selectedNumbers)] : []),
      createMaterialCard(drama),
    ),
    createElement(
      'footer',
      {},
      createButton('去剪辑', () => openWorkbench(drama, selectedNumbers, creation_task_type), 'main'),
    ),
  );
}
