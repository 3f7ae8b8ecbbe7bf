/** Strings, chimes and rain, computed sample by sample. `notes` are semitones above the base frequency. */
const BASE_HZ = 220;
/**
 * Twelve semitones double the frequency: 0 gives 220 Hz, 12 gives 440 Hz and -12 gives 110 Hz.
 */
const toHertz = (semitones) => BASE_HZ * 2 ** (semitones / 12);

// Every run creates the same noise. With random numbers the files would change each time.
function createNoise(seed = 1) {
  // A seed of 0 would keep the state at 0 and the noise constant. Products stay below 2 ** 53, so
  // the remainder is exact.
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return (state / 2147483647) * 2 - 1;
  };
}

/**
 * A plucked string: one period of noise is read in a loop, and each pass averages neighbouring
 * values, so the harsh start turns into a fading tone. It is added to what `samples` already
 * holds, which lets notes overlap.
 */
function addPluck(samples, sampleRate, start, frequency, loudness) {
  const noise = createNoise(Math.round(frequency));
  // The length sets the pitch: 44100 / 220 is rounded to 200 samples.
  const string = Array.from({ length: Math.round(sampleRate / frequency) }, noise);
  const end = Math.min(samples.length, start + sampleRate * 3);
  for (let index = start; index < end; index += 1) {
    const current = (index - start) % string.length;
    const next = (current + 1) % string.length;
    samples[index] += string[current] * loudness;
    // Twice 0.498 is less than 1, so every pass also loses a little loudness.
    string[current] = (string[current] + string[next]) * 0.498;
  }
}

/** Repeats the notes until `seconds` are over. */
export function renderTune({ seconds, notes, sampleRate }) {
  const samples = new Float32Array(seconds * sampleRate);
  const beatSeconds = 0.5;
  for (let beat = 0; beat * beatSeconds < seconds; beat += 1) {
    const note = notes[beat % notes.length];
    addPluck(samples, sampleRate, Math.round(beat * beatSeconds * sampleRate), toHertz(note), 0.32);
    if (beat % 4 === 0)
      addPluck(samples, sampleRate, Math.round(beat * beatSeconds * sampleRate), toHertz(note - 12), 0.28);
  }
  return samples;
}

function renderChimes({ seconds, sampleRate }) {
  const samples = new Float32Array(seconds * sampleRate);
  [12, 19, 16, 24, 21, 28].forEach((note, noteIndex) => {
    const start = Math.round(noteIndex * 0.7 * sampleRate);
    for (let index = start; index < samples.length; index += 1) {
      const time = (index - start) / sampleRate;
      // A chime falls to about 11% within a second. As the starts are 0.7 seconds apart, the sum
      // stays below 0.26.
      samples[index] += Math.sin(time * toHertz(note) * 2 * Math.PI) * Math.exp(-time * 2.2) * 0.2;
    }
  });
  return samples;
}

function renderRain({ seconds, sampleRate }) {
  const noise = createNoise(7);
  let smooth = 0;
  return Float32Array.from({ length: seconds * sampleRate }, (_, index) => {
    smooth += (noise() - smooth) * 0.35;
    // About 0.075% of the values pass, which makes some 12 drops per second at 16000 Hz.
    const drop = noise() > 0.9985 ? noise() * 0.5 : 0;
    return smooth * (0.3 + 0.06 * Math.sin(index / sampleRate)) + drop;
  });
}

export const albumAudio = [
  {
    file: 'strings.mp3',
    filename: '晨间古筝.mp3',
    seconds: 12,
    sampleRate: 44100,
    notes: [0, 4, 7, 12, 9, 7, 4, 2],
    render: renderTune,
  },
  { file: 'rain.wav', filename: '雨声.wav', seconds: 6, sampleRate: 16000, render: renderRain },
  { file: 'chimes.m4a', filename: '风铃.m4a', seconds: 6, sampleRate: 44100, render: renderChimes },
].map((audio) => ({ ...audio, album: '音乐' }));
