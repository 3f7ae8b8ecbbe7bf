import { getAlbumContainerDesignHeight, resolveHighMixMaterialSource } from './materialSource';

it.each([
  ['search', true, null, null, 'search'],
  ['search', true, false, true, 'baidu'],
  ['search', true, false, null, 'album'],
  ['baidu', true, true, null, 'baidu'],
  ['baidu', true, true, false, 'search'],
  ['baidu', true, null, false, 'album'],
  ['album', true, true, true, 'album'],
  ['search', false, true, true, 'album'],
] as const)(
  'asked for %s (remote sources: %s, dramas: %s, cloud drive: %s) shows %s',
  (asked, remote, dramas, cloudDrive, shown) => {
    expect(resolveHighMixMaterialSource(asked, remote, dramas, cloudDrive)).toBe(shown);
  },
);

it.each([
  [0, 380],
  [3, 380],
  [4, 406],
  [7, 406],
  [8, 564],
  [15, 564],
])('%s videos are %s high', (count, height) => {
  expect(getAlbumContainerDesignHeight(count)).toBe(height);
});
