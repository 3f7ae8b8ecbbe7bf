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
  'with %s selected (remote sources: %s, dramas: %s, cloud drive: %s) shows %s',
  (selected, hasRemoteSources, hasDramas, hasCloudDrive, expected) => {
    expect(resolveHighMixMaterialSource(selected, hasRemoteSources, hasDramas, hasCloudDrive)).toBe(expected);
  },
);

it.each([
  [0, 380],
  [3, 380],
  [4, 406],
  [7, 406],
  [8, 564],
  [15, 564],
])('for %s videos the container is %s high', (count, height) => {
  expect(getAlbumContainerDesignHeight(count)).toBe(height);
});
