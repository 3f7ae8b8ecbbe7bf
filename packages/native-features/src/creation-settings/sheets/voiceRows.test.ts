import { toVoiceRows } from './voiceRows';

it('splits the voices of a group into rows of three', () => {
  const voices = ['a', 'b', 'c', 'd'].map((voice_id) => ({ voice_id, voice_name: voice_id, audio_link: '' }));
  expect(
    toVoiceRows([
      { label_name: '男声', list: voices },
      { label_name: '女声', list: [] },
    ]),
  ).toEqual([{ heading: '男声' }, { voices: voices.slice(0, 3) }, { voices: voices.slice(3) }, { heading: '女声' }]);
});
