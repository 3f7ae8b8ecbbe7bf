import { CDN } from '../core/requests/cdn';

/** Where the tools' built-in sounds and pictures lie. The service fetches some of them too, so they are on the web. */
export const sampleAddress = (file: string) => `${CDN}/samples/tools/${file}`;
