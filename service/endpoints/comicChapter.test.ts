import { findNames } from './comicChapter';

it.each([
  [
    'the names in a chapter, most frequent first',
    '林晚看着门。顾沉说走吧。林晚摇头。林晚笑了。顾沉走了。',
    ['林晚', '顾沉'],
  ],
  ['no names in words that start with a surname', '许多的灯亮着，许多的人走过。周围是雨，周围也是风。', ['主角']],
])('finds %s', (_case, chapter, names) => {
  expect(findNames(chapter)).toEqual(names);
});
