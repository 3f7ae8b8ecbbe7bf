import { getThumbnailUris } from './thumbnailUris';

it.each([
  ['an image', { uri: 'https://h/a.jpg' }, ['https://h/a.jpg']],
  ['an image of the album', { uri: 'file:///a.heic', originUri: 'ph://1' }, ['ph://1']],
  [
    'an online video',
    { uri: 'https://h.com/v1.2/a.mp4?x=1.5' },
    ['https://h.com/v1.2/a.png?x=1.5', 'https://h.com/v1.2/a.mp4?x=1.5'],
  ],
  [
    'an online video without an extension',
    { uri: 'https://h.mp4.com/a' },
    ['https://h.mp4.com/a', 'https://h.mp4.com/a'],
  ],
  ['an uploaded video from the album', { uri: 'https://h/a.mp4', originUri: 'ph://1' }, ['https://h/a.png', 'ph://1']],
  [
    'a video with a cover',
    { uri: 'https://h/a.mp4', coverUri: 'https://h/c.jpg' },
    ['https://h/c.jpg', 'https://h/a.mp4'],
  ],
  ['a local video', { uri: 'file:///a.mp4', originUri: '' }, ['file:///a.mp4']],
])('returns the thumbnail URIs of %s', (_case, { uri, ...rest }, expected) => {
  const isVideo = uri.includes('.mp4');
  expect(getThumbnailUris({ uri, ...rest, isVideo })).toEqual(expected);
});
