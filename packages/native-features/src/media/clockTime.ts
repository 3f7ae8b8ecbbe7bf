const CLOCK = { start: 11, end: 19 };

/** Hours, minutes and seconds of a length in milliseconds, like "00:02:30". */
export const toClockTime = (ms: number) => new Date(ms).toISOString().slice(CLOCK.start, CLOCK.end);
