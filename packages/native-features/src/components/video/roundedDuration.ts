/**
 * Formats a duration like "02:30" or "1:02:03" in minutes, rounded up, or in seconds if it is below one minute. Other
 * texts are treated as minutes.
 */
export function formatRoundedDuration(duration: string) {
  const parts = duration.split(':').map(Number);
  if (parts.length < 2 || parts.length > 3 || parts.some(Number.isNaN)) return `${duration}分钟`;
  const [seconds = 0, minutes = 0, hours = 0] = parts.reverse();
  const totalMinutes = hours * 60 + minutes;
  return totalMinutes > 0 ? `${totalMinutes + (seconds > 0 ? 1 : 0)}分钟` : `${seconds}秒`;
}
