/** Only the browser build records events. */
export const recordStatisticsEvent: (event: Record<string, unknown>) => void = () => {};
