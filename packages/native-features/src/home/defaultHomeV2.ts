import { CDN } from '../core/requests/cdn';
import { fillHomeV2 } from './homeDefaults';
import defaults from './homeV2Default.json';

/** Used until the service has sent an aggregated home. */
export const HOME_V2_DEFAULT_DATA = fillHomeV2(defaults, CDN);
