/** The length of a video like "02:30" or "1:02:03" in minutes, a started one counted whole. Other texts stay. */
export function toWholeMinutes(duration: string) {
  const parts = duration.split(':').map(Number);
  if (parts.length < 2 || parts.length > 3 || parts.some(Number.isNaN)) return duration;
  const [seconds = 0, minutes = 0, hours = 0] = parts.reverse();
  return String(hours * 60 + minutes + (seconds > 0 ? 1 : 0));
}
