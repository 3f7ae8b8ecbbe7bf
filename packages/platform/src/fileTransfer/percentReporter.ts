/** Converts progress from 0 to 1 into whole percents. Reports only increases. */
export function createPercentReporter(onPercent: (percent: number) => void) {
  let reported = 0;
  return (progress: number) => {
    const percent = Math.min(Math.floor(progress * 100), 100);
    if (percent <= reported) return;
    reported = percent;
    onPercent(percent);
  };
}
