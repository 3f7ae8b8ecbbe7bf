/** Turns shares from 0 to 1 into whole percents. Each is told once, and none after a higher one. */
export function createPercentReporter(onPercent: (percent: number) => void) {
  let told = 0;
  return (share: number) => {
    const percent = Math.min(Math.floor(share * 100), 100);
    if (percent <= told) return;
    told = percent;
    onPercent(percent);
  };
}
