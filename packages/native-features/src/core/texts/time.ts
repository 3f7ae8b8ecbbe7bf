const twoDigits = (value: number) => String(value).padStart(2, '0');

const toClock = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/** Players tell seconds, and no number while they don't know. */
export const toMs = (seconds: number) => (Number.isFinite(seconds) ? seconds * 1000 : 0);

/** The day where the user is, like "2027-03-09". */
export const toLocalDay = (date: Date) =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');

/** Hours, minutes and seconds of a length in milliseconds, like "00:02:30". */
export const toClockTime = (ms: number) => new Date(ms).toISOString().slice(11, 19);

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
