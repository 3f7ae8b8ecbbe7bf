import { updateTrack } from './toolSettings';

const RAIN = { music_name: '雨夜', audio_link: 'https://cdn.test/rain.mp3?sign=a' };
const signedAgain = { ...RAIN, audio_link: 'https://cdn.test/rain.mp3?sign=b' };
const WIND = { music_name: '风起', audio_link: 'https://cdn.test/wind.mp3?sign=b' };

it.each([
  ['gets its current URL', [WIND, signedAgain], signedAgain],
  ['stays selected when it is no longer offered', [WIND], RAIN],
  ['stays selected while the list loads', undefined, RAIN],
])('the selected track %s', (_case, tracks, music) => {
  expect(updateTrack({ music: RAIN }, tracks)).toEqual({ music });
});
