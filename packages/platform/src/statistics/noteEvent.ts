/** Only the browser build keeps the posted events to look at. */
export const noteStatisticsEvent: (event: Record<string, unknown>) => void = () => {};
