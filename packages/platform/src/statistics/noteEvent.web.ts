import { addToPhone } from '../phone/phone.web';

const events: Record<string, unknown>[] = [];
addToPhone({ statistics: events });

export const noteStatisticsEvent = (event: Record<string, unknown>) => {
  events.push({ ...event });
};
