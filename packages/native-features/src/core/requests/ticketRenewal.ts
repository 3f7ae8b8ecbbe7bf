import { session } from './session';

let renewal: { ticket: string; newTicket: Promise<string> } | undefined;

/** `newTicket` resolves once the new ticket is saved, or to an empty text if there is none. */
export function startRenewal(ticket: string, newTicket: Promise<string>) {
  renewal = { ticket, newTicket };
}

/**
 * Whether the app has exchanged the ticket for a new one. The service may then reject requests that were sent with the old
 * ticket, although the user is still signed in. Waits for a running exchange.
 */
export async function isRenewed(ticket: unknown) {
  if (!renewal || ticket !== renewal.ticket) return false;
  const newTicket = await renewal.newTicket;
  return newTicket !== '' && newTicket !== ticket && newTicket === session.getTicket();
}
