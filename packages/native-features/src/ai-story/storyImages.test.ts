import { replaceStoryImages } from './storyImages';

const createImage = (id: string) => ({ id, uri: `file:///${id}.jpg` });

it.each<[string, string[], string, string]>([
  ['an image is removed', ['b'], '看和@图片1', '图片1的湖边'],
  ['images change their order', ['b', 'a'], '看@图片2和@图片1', '图片1的湖边'],
  ['an image is added', ['a', 'b', 'c'], '看@图片1和@图片2', '图片2的湖边'],
  ['all images are removed', [], '看和', '的湖边'],
])('updates the image names in the texts when %s', (_case, ids, text, creativeContext) => {
  const draft = { images: ['a', 'b'].map(createImage), text: '看@图片1和@图片2', creativeContext: '图片2的湖边' };
  const images = ids.map(createImage);
  expect(replaceStoryImages(draft, images)).toEqual({ images, text, creativeContext });
});
