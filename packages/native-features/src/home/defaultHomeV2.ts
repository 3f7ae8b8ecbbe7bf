import { CDN } from '../core/requests/cdn';
import { fillHomeV2 } from './homeDefaults';
import defaults from './homeV2Default.json';

/** Serves until the service has sent an aggregated home once. */
export const HOME_V2_DEFAULT_DATA = fillHomeV2(defaults, CDN);
