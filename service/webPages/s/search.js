import { describe, dramas, OVERSEAS } from '/s/dramas.js';
import { make, send, show, titleBar } from '/s/sibling.js';

const OVERSEAS_REMIX = '22';

/** Tells the app's drama workbench which drama it is to cut. An overseas one brings its episodes along. */
function pick({ name, task_id, task_type, episodes }) {
  send('SET_SEARCH_VALUE', { name, task_id, task_type, selected_episode: task_type === OVERSEAS ? episodes : [] });
  send('CLOSE_WEBVIEW');
}

/** The workbench opens it and says for which of its tools. */
export function searchPage({ creation_task_type = '' }) {
  const offered = dramas.filter(({ task_type }) => creation_task_type !== OVERSEAS_REMIX || task_type === OVERSEAS);
  const found = make('section', { className: 'dramas' });

  const card = (drama) =>
    make(
      'article',
      { className: 'card' },
      make(
        'button',
        { type: 'button', className: 'drama', onclick: () => pick(drama) },
        ...describe(drama),
        make('span', { className: 'pick' }, '选用'),
      ),
      make(
        'a',
        { href: `#/playDetail?${new URLSearchParams({ id: drama.task_id, creation_task_type })}` },
        '自己挑选剧集',
      ),
    );

  function search(text) {
    const words = text.trim().toLowerCase();
    const matches = offered.filter(({ name }) => name.toLowerCase().includes(words));
    const nothing = make('p', { className: 'nothing' }, `没有找到“${text.trim()}”，换个剧名试试`);
    found.replaceChildren(...(matches.length ? matches.map(card) : [nothing]));
  }
  const field = make('input', {
    className: 'field',
    type: 'search',
    placeholder: '搜索短剧名称',
    ariaLabel: '短剧名称',
    oninput: () => search(field.value),
  });
  search('');
  show(titleBar('选择短剧'), make('main', {}, make('div', { className: 'search' }, field), found));
}
