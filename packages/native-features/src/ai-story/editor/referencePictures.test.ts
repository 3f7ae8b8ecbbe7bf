import { gallery } from 'platform/src/gallery/gallery';
import { findPictureProblem } from './referencePictures';

const MEGABYTE = 1024 * 1024;
const photo = (fileSize?: number) => ({ id: 'photo', uri: 'ph://photo', fileSize });

it.each([
  ['as large as allowed', photo(10 * MEGABYTE), 10 * MEGABYTE, undefined],
  ['larger', photo(10 * MEGABYTE + 1), 10 * MEGABYTE, '单张图片不能超过10MB'],
  ['larger, without a limit', photo(99 * MEGABYTE), 0, undefined],
  ['gone from the album', photo(), 10 * MEGABYTE, '无法读取图片大小，请重新选择'],
  ['gone, but on the web', { id: 'photo', uri: 'https://cdn/photo.jpg' }, 10 * MEGABYTE, undefined],
])('a picture that is %s', async (_case, image, maxBytes, problem) => {
  jest.spyOn(gallery, 'localUri').mockRejectedValue(new Error('No such asset'));
  expect(await findPictureProblem([photo(1), image], maxBytes)).toBe(problem);
});
