import { settings } from 'platform/src/settings/settings';

/** Base URL of the images, videos and sounds that would make the app too large. */
export const CDN = settings.hosts.online.cdn || settings.serviceOrigin;
