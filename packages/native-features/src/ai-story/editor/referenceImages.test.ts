import { gallery } from 'platform/src/gallery/gallery';
import { findSizeProblem } from './referenceImages';

const MEGABYTE = 1024 * 1024;
const photo = (fileSize?: number) => ({ id: 'photo', uri: 'ph://photo', fileSize });

it.each([
  ['an image of the maximum size', photo(10 * MEGABYTE), 10 * MEGABYTE, undefined],
  ['an image that is too large', photo(10 * MEGABYTE + 1), 10 * MEGABYTE, '单张图片不能超过10MB'],
  ['a large image without a limit', photo(99 * MEGABYTE), 0, undefined],
  ['an image that was deleted from the album', photo(), 10 * MEGABYTE, '无法读取图片大小，请重新选择'],
  ['an uploaded image of unknown size', { id: 'photo', uri: 'https://cdn/photo.jpg' }, 10 * MEGABYTE, undefined],
])('checks the size of %s', async (_case, image, maxBytes, problem) => {
  jest.spyOn(gallery, 'localUri').mockRejectedValue(new Error('No such asset'));
  expect(await findSizeProblem([photo(1), image], maxBytes)).toBe(problem);
});
