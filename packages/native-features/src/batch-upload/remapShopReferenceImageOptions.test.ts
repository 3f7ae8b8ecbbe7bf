import { remapShopReferenceImageOptions } from './remapShopReferenceImageOptions';

const mapUri = (uri: string) => uri.replace('/phone/', 'https://cdn/');

it.each([
  [
    'local and online photos in their order',
    { reference_image: ['/phone/1.jpg', '', 7, 'https://web/2.jpg'], image_url: '/phone/1.jpg', video_count: 2 },
    { reference_image: ['https://cdn/1.jpg', 'https://web/2.jpg'], image_url: 'https://cdn/1.jpg', video_count: 2 },
  ],
  [
    'no photos, but a main image',
    { image_url: 'https://web/1.jpg' },
    { reference_image: [], image_url: 'https://web/1.jpg' },
  ],
  ['an invalid list', { reference_image: 'none' }, { reference_image: [], image_url: '' }],
])('maps %s', (_case, options, expected) => {
  expect(remapShopReferenceImageOptions(options, 'image_url', mapUri)).toEqual(expected);
});
