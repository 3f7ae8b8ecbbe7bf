import { createDescription, dramas, OVERSEAS } from '/s/dramas.js';
import { createElement, createTitleBar, renderPage, sendToApp } from '/s/sibling.js';

const OVERSEAS_REMIX = '22';

/** Selects a drama for the app's workbench. Only overseas dramas include their episodes. */
function selectDrama({ name, task_id, task_type, episodes }) {
  sendToApp('SET_SEARCH_VALUE', { name, task_id, task_type, selected_episode: task_type === OVERSEAS ? episodes : [] });
  sendToApp('CLOSE_WEBVIEW');
}

/** The workbench opens this page with the task type of its tool. */
export function showSearchPage({ creation_task_type = '' }) {
  const availableDramas = dramas.filter(
    ({ task_type }) => creation_task_type !== OVERSEAS_REMIX || task_type === OVERSEAS,
  );
  const results = createElement('section', { className: 'dramas' });

  const createCard = (drama) =>
    createElement(
      'article',
      { className: 'card' },
      createElement(
        'button',
        { type: 'button', className: 'drama', onclick: () => selectDrama(drama) },
        ...createDescription(drama),
        createElement('span', { className: 'select' }, '选用'),
      ),
      createElement(
        'a',
        { href: `#/playDetail?${new URLSearchParams({ id: drama.task_id, creation_task_type })}` },
        '自己挑选剧集',
      ),
    );

  function search(text) {
    const words = text.trim().toLowerCase();
    const matches = availableDramas.filter(({ name }) => name.toLowerCase().includes(words));
    const noResults = createElement('p', { className: 'no-results' }, `没有找到“${text.trim()}”，换个剧名试试`);
    results.replaceChildren(...(matches.length ? matches.map(createCard) : [noResults]));
  }
  const field = createElement('input', {
    className: 'field',
    type: 'search',
    placeholder: '搜索短剧名称',
    ariaLabel: '短剧名称',
    oninput: () => search(field.value),
  });
  search('');
  renderPage(
    createTitleBar('选择短剧'),
    createElement('main', {}, createElement('div', { className: 'search' }, field), results),
  );
}
