import { CDN } from '../core/cdn';
import defaults from './homeConfigDefault.json';
import { fillHomeConfig } from './homeDefaults';

/** Serves until the service has sent a configuration once. */
export const DEFAULT_HOME_CONFIG = fillHomeConfig(defaults, CDN);
