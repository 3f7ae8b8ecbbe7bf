/** Plucked strings, chimes and rain, computed sample by sample. */
const PENTATONIC_BASE_HZ = 220;
const hertz = (halfTones) => PENTATONIC_BASE_HZ * 2 ** (halfTones / 12);

// The same noise at every run, so that the files change only when the drawing does.
function createNoise(seed = 1) {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return (state / 2147483647) * 2 - 1;
  };
}

function addPluck(track, rate, start, frequency, loudness) {
  const noise = createNoise(Math.round(frequency));
  const string = Array.from({ length: Math.round(rate / frequency) }, noise);
  const end = Math.min(track.length, start + rate * 3);
  for (let at = start, turn = 0; at < end; at += 1, turn += 1) {
    const here = turn % string.length;
    const next = (here + 1) % string.length;
    track[at] += string[here] * loudness;
    string[here] = (string[here] + string[next]) * 0.498;
  }
}

/** A tune that goes round until the time is over. */
export function playTune({ seconds, notes, rate }) {
  const track = new Float32Array(seconds * rate);
  const beat = 0.5;
  for (let count = 0; count * beat < seconds; count += 1) {
    const note = notes[count % notes.length];
    addPluck(track, rate, Math.round(count * beat * rate), hertz(note), 0.32);
    if (count % 4 === 0) addPluck(track, rate, Math.round(count * beat * rate), hertz(note - 12), 0.28);
  }
  return track;
}

function playChimes({ seconds, rate }) {
  const track = new Float32Array(seconds * rate);
  [12, 19, 16, 24, 21, 28].forEach((note, index) => {
    const start = Math.round(index * 0.7 * rate);
    for (let at = start; at < track.length; at += 1) {
      const time = (at - start) / rate;
      track[at] += Math.sin(time * hertz(note) * 2 * Math.PI) * Math.exp(-time * 2.2) * 0.2;
    }
  });
  return track;
}

function playRain({ seconds, rate }) {
  const noise = createNoise(7);
  let smooth = 0;
  return Float32Array.from({ length: seconds * rate }, (_, at) => {
    smooth += (noise() - smooth) * 0.35;
    const drop = noise() > 0.9985 ? noise() * 0.5 : 0;
    return smooth * (0.3 + 0.06 * Math.sin(at / rate)) + drop;
  });
}

export const sounds = [
  {
    file: 'strings.mp3',
    filename: '晨间古筝.mp3',
    seconds: 12,
    rate: 44100,
    notes: [0, 4, 7, 12, 9, 7, 4, 2],
    play: playTune,
  },
  { file: 'rain.wav', filename: '雨声.wav', seconds: 6, rate: 16000, play: playRain },
  { file: 'chimes.m4a', filename: '风铃.m4a', seconds: 6, rate: 44100, play: playChimes },
].map((sound) => ({ ...sound, album: '音乐' }));
