const twoDigits = (value: number) => String(value).padStart(2, '0');

const toClock = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/** Minutes and seconds. A medium shorter than a second still shows as one. */
export const formatTime = (seconds: number) => toClock(seconds < 1 ? 1 : Math.floor(seconds));

export const videoDurationMsToTime = (ms: number) => (ms < 1000 ? '00:00' : toClock(Math.round(ms / 1000)));

/** Milliseconds of a text like "01:30". */
export function videoDurationToMs(text: string | undefined, factor = 1, fallback = 600_000) {
  if (!text) return fallback;
  const [minutes, seconds] = text.split(':');
  const ms = (Number(minutes) * 60 + Number(seconds)) * factor * 1000;
  return Number.isNaN(ms) ? fallback : ms;
}
