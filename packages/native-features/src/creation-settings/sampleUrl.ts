import { CDN } from '../core/requests/cdn';

/** The URL of a sample, image or video for the tools. The files are online, as the service also uses some of them. */
export const getSampleUrl = (file: string) => `${CDN}/samples/tools/${file}`;
