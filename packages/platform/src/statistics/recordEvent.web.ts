import { addToPhone } from '../phone/phone.web';

const events: Record<string, unknown>[] = [];
addToPhone({ statistics: events });

export const recordStatisticsEvent = (event: Record<string, unknown>) => {
  events.push({ ...event });
};
