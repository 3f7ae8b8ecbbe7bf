import { createElement } from '/s/sibling.js';

export const OVERSEAS = 2;

export const dramas = await fetch('/s/dramas.json').then((response) => response.json());

export const getCoverUrl = ({ cover }) => `/samples/${cover}.mp4.jpg`;

/** Cover, name and details of a drama. */
export const createDescription = (drama) => [
  createElement('img', { src: getCoverUrl(drama), alt: '' }),
  createElement(
    'div',
    {},
    createElement('h2', {}, drama.name),
    createElement('p', {}, drama.about),
    createElement('p', {}, drama.episodes.length ? `全 ${drama.episodes.length} 集` : '暂无剧集'),
  ),
];
