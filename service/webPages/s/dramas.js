import { make } from '/s/sibling.js';

export const OVERSEAS = 2;

/** The dramas that the sibling product knows, with their episodes. */
export const dramas = await fetch('/s/dramas.json').then((response) => response.json());

export const coverOf = ({ cover }) => `/samples/${cover}.mp4.jpg`;

/** A drama's picture and what there is to say about it. */
export const describe = (drama) => [
  make('img', { src: coverOf(drama), alt: '' }),
  make(
    'div',
    {},
    make('h2', {}, drama.name),
    make('p', {}, drama.about),
    make('p', {}, drama.episodes.length ? `全 ${drama.episodes.length} 集` : '暂无剧集'),
  ),
];
