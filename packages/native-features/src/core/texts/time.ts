const toTwoDigits = (value: number) => String(value).padStart(2, '0');

const toClock = (seconds: number) => `${toTwoDigits(Math.floor(seconds / 60))}:${toTwoDigits(seconds % 60)}`;

/** For durations from players, which are not finite until the media has loaded. */
export const toMs = (seconds: number) => (Number.isFinite(seconds) ? seconds * 1000 : 0);

/** The date in the phone's time zone, like "2027-03-09". */
export const toLocalDay = (date: Date) =>
  [date.getFullYear(), toTwoDigits(date.getMonth() + 1), toTwoDigits(date.getDate())].join('-');

/** A duration with hours, like "00:02:30". */
export const toClockTime = (ms: number) => new Date(ms).toISOString().slice(11, 19);

/** A duration like "02:30", at least "00:01". */
export const formatTime = (seconds: number) => toClock(seconds < 1 ? 1 : Math.floor(seconds));

export const videoDurationMsToTime = (ms: number) => (ms < 1000 ? '00:00' : toClock(Math.round(ms / 1000)));

/** Converts a text like "01:30" to milliseconds. */
export function videoDurationToMs(text: string | undefined, factor = 1, fallback = 600_000) {
  if (!text) return fallback;
  const [minutes, seconds] = text.split(':');
  const ms = (Number(minutes) * 60 + Number(seconds)) * factor * 1000;
  return Number.isNaN(ms) ? fallback : ms;
}
