import { CDN } from '../core/requests/cdn';
import defaults from './homeConfigDefault.json';
import { fillHomeConfig } from './homeDefaults';

/** Used until the service has sent a configuration. */
export const DEFAULT_HOME_CONFIG = fillHomeConfig(defaults, CDN);
