import { settings } from 'platform/src/settings/settings';

/** Base URL of images, videos and sounds that are not bundled, as they would make the app too large. */
export const CDN = settings.hosts.online.cdn || settings.serviceOrigin;
