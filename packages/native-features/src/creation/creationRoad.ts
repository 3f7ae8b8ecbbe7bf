import type { SubmitAnswer } from './afterSubmit';
import { type CreationEnd, type CreationFailure, SIGNED_OUT } from './createTask';

/** How far a creation is from the press to its work. */
export type Road =
  /** Nothing is under way. The page holds what the creator has put in. */
  | { at: 'page' }
  | { at: 'service' }
  /** It goes on by itself after the login. */
  | { at: 'login' }
  /** The page gives way to the work as soon as it is in front. */
  | { at: 'made'; answer: SubmitAnswer }
  /** Nothing was made, or nobody knows. */
  | { at: 'failed'; failure: CreationFailure };

export type RoadEvent =
  | { type: 'pressed'; isSignedIn: boolean }
  /** How the service's part ended. */
  | CreationEnd
  | { type: 'signedIn' }
  /** From the login, without one. */
  | { type: 'cameBack' }
  /** The creator knows why nothing was made. */
  | { type: 'told' }
  | { type: 'left' }
  | { type: 'somebodyElse' };

export const PAGE: Road = { at: 'page' };
const SERVICE: Road = { at: 'service' };
const LOGIN: Road = { at: 'login' };

/**
 * The next place on the road. Only a press leads to the service, and the login that a press had to wait for. An event
 * that fits nowhere, like a second press, changes nothing.
 */
export function goOn(road: Road, event: RoadEvent): Road {
  if (event.type === 'left' || event.type === 'somebodyElse') return PAGE;
  switch (road.at) {
    case 'page':
    case 'failed':
      if (event.type === 'pressed') return event.isSignedIn ? SERVICE : LOGIN;
      return event.type === 'told' ? PAGE : road;
    case 'service':
      if (event.type === 'made') return { at: 'made', answer: event.answer };
      if (event.type === 'refused' || event.type === 'unanswered') return { at: 'failed', failure: event };
      return event.type === 'signedOut' ? LOGIN : road;
    case 'login':
      if (event.type === 'signedIn') return SERVICE;
      return event.type === 'cameBack' ? { at: 'failed', failure: SIGNED_OUT } : road;
    case 'made':
      return road;
  }
}
