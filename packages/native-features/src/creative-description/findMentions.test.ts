import { findMentions } from './findMentions';

it('tells the tenth picture from the first', () => {
  const files = Array.from({ length: 10 }, (_none, place) => ({ id: String(place), name: `图片${place + 1}` }));
  expect(findMentions('图片10图片1', files)).toEqual([
    { start: 0, end: 4, assetId: '9' },
    { start: 4, end: 7, assetId: '0' },
  ]);
});
