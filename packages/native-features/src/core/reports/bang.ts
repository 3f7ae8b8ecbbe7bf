import { statistics } from 'platform/src/statistics/statistics';
import { getCommonParams } from './commonParams';

/** A statistics event. Web pages can send any record as an event. */
export type BangEvent = {
  /** "show", "click" or "success". */
  actionID?: string;
  /** The kind of element. */
  type?: string;
  pageName?: string;
  position?: string;
  material?: string;
  requestType?: string;
  adsource?: string;
  /** Usually the element's id. */
  column1?: string;
  /** Usually a second id or the source. */
  column2?: string;
  column3?: string;
  column4?: string;
  column5?: string;
  version?: string;
};

/** Sends a statistics event. Also writes the app's version into `event`. */
export function bang(event: BangEvent) {
  event.version = getCommonParams().appVerName;
  statistics.newPropEvent(event);
}
