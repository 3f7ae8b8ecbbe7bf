import { replaceStoryImages } from './storyPictures';

const image = (id: string) => ({ id, uri: `file:///${id}.jpg` });

it.each<[string, string[], string, string]>([
  ['one is gone', ['b'], '看和@图片1', '图片1的湖边'],
  ['they change places', ['b', 'a'], '看@图片2和@图片1', '图片1的湖边'],
  ['one comes', ['a', 'b', 'c'], '看@图片1和@图片2', '图片2的湖边'],
  ['all are gone', [], '看和', '的湖边'],
])('all that is told of pictures follows them when %s', (_case, ids, text, creativeContext) => {
  const told = { images: ['a', 'b'].map(image), text: '看@图片1和@图片2', creativeContext: '图片2的湖边' };
  const images = ids.map(image);
  expect(replaceStoryImages(told, images)).toEqual({ images, text, creativeContext });
});
