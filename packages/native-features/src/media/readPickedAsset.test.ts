import { gallery } from 'platform/src/gallery/gallery';
import { readPickedAsset } from './readPickedAsset';

jest.mock('../components/audio/loadSound', () => ({ loadSound: async () => ({ duration: 12 }) }));

it.each([
  ['the album', 30, 30],
  ['a player, if the album has none', 0, 12],
])('reads the duration of an audio file from %s', async (_case, albumDuration, expected) => {
  jest.spyOn(gallery, 'getLocalUri').mockResolvedValue('file:///music/a.mp3');
  const asset = { id: 'A1', uri: 'A1', filename: 'a.mp3', width: 0, height: 0, duration: albumDuration };
  expect(await readPickedAsset({ ...asset, mediaType: 'audio' })).toMatchObject({ duration: expected });
});
