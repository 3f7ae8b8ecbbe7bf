import { CDN } from '../core/requests/cdn';

/** The URL of a sample, image or video for the tools. They are online, as the service also uses some of them. */
export const getSampleUrl = (file: string) => `${CDN}/samples/tools/${file}`;
