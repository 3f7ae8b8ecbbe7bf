import { CDN } from '../core/requests/cdn';
import defaults from './homeConfigDefault.json';
import { fillHomeConfig } from './homeDefaults';

/** Serves until the service has sent a configuration once. */
export const DEFAULT_HOME_CONFIG = fillHomeConfig(defaults, CDN);
