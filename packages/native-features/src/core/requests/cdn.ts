import { settings } from 'platform/src/settings/settings';

/** Where the pictures, films and sounds lie that are too many for the package. */
export const CDN = settings.hosts.online.cdn || settings.serviceOrigin;
