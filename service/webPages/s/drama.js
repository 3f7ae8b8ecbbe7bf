import { coverOf, describe, dramas, OVERSEAS } from '/s/dramas.js';
import { button, hear, make, send, show, titleBar } from '/s/sibling.js';

const MOST_EPISODES = 10;
/** The workbench's page for each of its tools. */
const WORKBENCHES = { 10: '/(videoClip)/hight-mix', 14: '/(videoClip)/original-pre', 22: '/(oversea)/high-mix' };

async function drawPoster(drama) {
  const picture = new Image();
  picture.src = coverOf(drama);
  await picture.decode();
  const canvas = make('canvas', { width: 540, height: 720 });
  const pen = canvas.getContext('2d');
  const scale = Math.max(540 / picture.width, 720 / picture.height);
  pen.drawImage(picture, 0, 0, picture.width * scale, picture.height * scale);
  pen.fillStyle = '#fff';
  pen.font = 'bold 44px sans-serif';
  pen.fillText(drama.name, 32, 670);
  return canvas.toDataURL('image/png');
}

/** A button for each episode. The numbers of the pressed ones are in `picked`. */
function episodeGrid(episodes, picked) {
  const count = make('p', {});
  const tell = () => {
    count.textContent = picked.size ? `已选 ${picked.size} 集，最多 ${MOST_EPISODES} 集` : '不选的话，由 AI 挑选';
  };
  const toggle = (number, { currentTarget }) => {
    if (!picked.delete(number) && picked.size < MOST_EPISODES) picked.add(number);
    currentTarget.ariaPressed = String(picked.has(number));
    tell();
  };
  const buttons = episodes.map((_, index) => {
    const number = index + 1;
    const onclick = (event) => toggle(number, event);
    return make('button', { type: 'button', ariaPressed: 'false', ariaLabel: `第${number}集`, onclick }, number);
  });
  tell();
  return make(
    'section',
    { className: 'card' },
    make('h2', {}, '挑选剧集'),
    count,
    make('div', { className: 'episodes' }, ...buttons),
  );
}

function openWorkbench({ name, task_id, task_type, episodes }, picked, tool) {
  const marked = episodes.map((episode, index) => ({ ...episode, selected: picked.has(index + 1) }));
  // The service knows the episodes of a domestic drama itself.
  const selected_episode = task_type === OVERSEAS ? marked : marked.filter(({ selected }) => selected);
  const path = WORKBENCHES[tool] ?? WORKBENCHES[task_type === OVERSEAS ? 22 : 10];
  send('OPEN_NATIVE_VIEW', { path, params: { module: 'native', name, task_id, task_type, selected_episode } });
}

function materialCard(drama) {
  const { name, task_id, about, cover } = drama;
  const film = (file) => new URL(`/samples/${file}.mp4`, location.href).href;
  const state = make('p', {});
  hear('DOWNLOAD_PROGRESS', ({ status }) => {
    state.textContent = status === 'noPermission' ? '没有相册权限' : '正在下载素材…';
  });
  hear('DOWNLOAD_COMPLETE', (items) => {
    state.textContent = `素材已下载 ${Object.values(items).filter(({ status }) => status === 'success').length} 个`;
  });
  const savePoster = async () =>
    send('SAVE_IMAGE', { imgUrl: await drawPoster(drama), description: '保存海报到相册时，需要访问相册权限' });
  const share = async () =>
    send('SHARE_WECHAT', { title: name, text: about, url: location.href, imagePath: await drawPoster(drama) });
  return make(
    'section',
    { className: 'card' },
    make('h2', {}, '推广素材'),
    state,
    make(
      'div',
      { className: 'buttons' },
      button('保存海报', savePoster),
      button('下载素材', () => send('BATCH_DOWNLOAD', { urls: [film(cover), film('blink')] })),
      button('分享给好友', share),
      button('复制任务码', () => send('COPY_CLIPBOARD', { content: String(task_id), successTip: '任务码已复制' })),
    ),
  );
}

export function dramaPage({ id, creation_task_type }) {
  const drama = dramas.find(({ task_id }) => task_id === Number(id)) ?? dramas[0];
  const picked = new Set();
  show(
    titleBar(drama.name),
    make(
      'main',
      {},
      make('section', { className: 'card drama' }, ...describe(drama)),
      ...(drama.episodes.length ? [episodeGrid(drama.episodes, picked)] : []),
      materialCard(drama),
    ),
    make(
      'footer',
      {},
      button('去剪辑', () => openWorkbench(drama, picked, creation_task_type), 'main'),
    ),
  );
}
