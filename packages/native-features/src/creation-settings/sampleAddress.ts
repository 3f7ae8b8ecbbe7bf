import { settings } from 'platform/src/settings/settings';

const CDN = settings.hosts.online.cdn || settings.serviceOrigin;

/** Where the tools' built-in sounds and pictures lie. The service fetches some of them too, so they are on the web. */
export const sampleAddress = (file: string) => `${CDN}/samples/tools/${file}`;
