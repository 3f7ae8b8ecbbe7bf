/**
 * The length of a video like "02:30" or "1:02:03" in minutes, a started one counted whole, or in seconds when it is
 * shorter than one. Other texts are taken for minutes.
 */
export function formatRoundedDuration(duration: string) {
  const parts = duration.split(':').map(Number);
  if (parts.length < 2 || parts.length > 3 || parts.some(Number.isNaN)) return `${duration}分钟`;
  const [seconds = 0, minutes = 0, hours = 0] = parts.reverse();
  const wholeMinutes = hours * 60 + minutes;
  return wholeMinutes > 0 ? `${wholeMinutes + (seconds > 0 ? 1 : 0)}分钟` : `${seconds}秒`;
}
