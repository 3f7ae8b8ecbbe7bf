import { gallery } from 'platform/src/gallery/gallery';
import { findSizeProblem } from './referenceImages';

const MEGABYTE = 1024 * 1024;
const createPhoto = (fileSize?: number) => ({ id: 'photo', uri: 'ph://photo', fileSize });

it.each([
  ['an image of the maximum size', createPhoto(10 * MEGABYTE), 10 * MEGABYTE, undefined],
  ['an image that is too large', createPhoto(10 * MEGABYTE + 1), 10 * MEGABYTE, '单张图片不能超过10MB'],
  ['a large image without a limit', createPhoto(99 * MEGABYTE), 0, undefined],
  ['an image that was deleted from the album', createPhoto(), 10 * MEGABYTE, '无法读取图片大小，请重新选择'],
  ['an uploaded image of unknown size', { id: 'photo', uri: 'https://cdn/photo.jpg' }, 10 * MEGABYTE, undefined],
])('checks the size of %s', async (_case, image, maxBytes, problem) => {
  jest.spyOn(gallery, 'getLocalUri').mockRejectedValue(new Error('No such asset'));
  expect(await findSizeProblem([createPhoto(1), image], maxBytes)).toBe(problem);
});
