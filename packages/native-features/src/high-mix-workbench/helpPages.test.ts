import { getHelpPage } from './helpPages';

it.each([
  ['https://a.test/help.PNG?x=1', true],
  ['https://a.test/help.jpeg#top', true],
  ['https://a.test/help.mp4', false],
  ['https://a.test/help.mp4?cover=a.png', false],
  ['https://a.png.test/help', false],
])('shows %s as an image: %s', (link, isImage) => {
  expect('image_list' in getHelpPage('帮助', link).params).toBe(isImage);
});
