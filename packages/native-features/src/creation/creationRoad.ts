import type { SubmitAnswer } from './afterSubmit';
import { type CreationEnd, type CreationFailure, SIGNED_OUT } from './creationEnd';
import type { Submit } from './openOrder';

/** How far a creation is from the press to its work. */
export type Road =
  /** Nothing is under way. The page holds what the creator has put in. */
  | { at: 'page' }
  /**
   * Files go up, words are looked at. The creator can still end it. `unheard`: the mark of the try before, which got no
   * answer.
   */
  | { at: 'preparing'; unheard?: string }
  /** The request that makes the work is out. Nobody can call it back. */
  | { at: 'sent'; submit: Submit }
  /** It got no answer. The creator's list of works tells whether it was heard. */
  | { at: 'looking'; unheard: string }
  /** It goes on by itself after the login. */
  | { at: 'login'; next: Road }
  /** The page gives way to the work as soon as it is in front. */
  | { at: 'made'; answer: SubmitAnswer }
  /** Nothing was made, or nobody knows. */
  | { at: 'failed'; failure: CreationFailure };

export type RoadEvent =
  | { type: 'pressed'; isSignedIn: boolean }
  /** All is ready for the request. */
  | { type: 'prepared'; submit: Submit }
  | { type: 'unheard'; unheard: string }
  | CreationEnd
  | { type: 'signedIn' }
  /** From the login, without one. */
  | { type: 'cameBack' }
  /** The creator knows why nothing was made. */
  | { type: 'told' }
  /** The creator wants no more of it. */
  | { type: 'left' }
  | { type: 'somebodyElse' };

export const PAGE: Road = { at: 'page' };

/** Something is being done for it. */
export const isUnderWay = ({ at }: Road) => at === 'preparing' || at === 'sent' || at === 'looking';

function begin(isSignedIn: boolean, unheard?: string): Road {
  const next: Road = { at: 'preparing', unheard };
  return isSignedIn ? next : { at: 'login', next };
}

/** Where a step leads that has ended the creation, or at a login that has expired. `again`: from where it goes on then. */
function end(road: Road, event: RoadEvent, again: Road): Road {
  if (event.type === 'made') return { at: 'made', answer: event.answer };
  if (event.type === 'refused' || event.type === 'unanswered') return { at: 'failed', failure: event };
  return event.type === 'signedOut' ? { at: 'login', next: again } : road;
}

/**
 * The next place on the road. Only a press leads to the service, and the login that a press had to wait for. An event
 * that fits nowhere, like a second press, changes nothing.
 */
export function goOn(road: Road, event: RoadEvent): Road {
  if (event.type === 'somebodyElse') return PAGE;
  switch (road.at) {
    case 'page':
      return event.type === 'pressed' ? begin(event.isSignedIn) : road;
    case 'failed':
      if (event.type === 'pressed') return begin(event.isSignedIn, road.failure.unheard);
      return event.type === 'told' || event.type === 'left' ? PAGE : road;
    case 'preparing':
      if (event.type === 'left') return PAGE;
      return event.type === 'prepared' ? { at: 'sent', submit: event.submit } : end(road, event, road);
    case 'sent':
      if (event.type === 'unheard') return { at: 'looking', unheard: event.unheard };
      return end(road, event, { at: 'preparing' });
    case 'looking':
      return end(road, event, road);
    case 'login':
      if (event.type === 'left') return PAGE;
      if (event.type === 'signedIn') return road.next;
      return event.type === 'cameBack' ? { at: 'failed', failure: SIGNED_OUT } : road;
    case 'made':
      return event.type === 'left' ? PAGE : road;
  }
}
